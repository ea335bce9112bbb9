namespace Skirmish.Battle;

/// <summary>Starts, turns or stops a walk.</summary>
[CommandType(Msg.SEQTYPE.Move)]
public sealed class CommandMove : FrameCommand
{
    public const uint AnglePart = 3600;

    /// <summary>A unit vector, or zero to stop.</summary>
    public Vector2d Dir;

    /// <summary>Where the sender saw its character, and in which frame; 0 when unknown.</summary>
    public Vector2d Pos;
    public int SendFrame;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Move;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandMove.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandMove.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandMove.Unpack");
}
