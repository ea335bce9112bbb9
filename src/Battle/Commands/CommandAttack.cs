namespace Skirmish.Battle;

/// <summary>Presses, aims or releases the fire button.</summary>
[CommandType(Msg.SEQTYPE.Attack)]
public sealed class CommandAttack : FrameCommand
{
    public const uint AnglePart = 10000;
    public const uint AxisPart = 10000;

    public bool Active;

    /// <summary>Its length is at most 1.</summary>
    public Vector2d Direction;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Attack;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandAttack.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandAttack.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandAttack.Unpack");
}
