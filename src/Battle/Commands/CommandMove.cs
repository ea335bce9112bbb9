namespace Skirmish.Battle;

/// <summary>Starts, turns or stops a walk.</summary>
[CommandType(Msg.SEQTYPE.Move)]
public sealed class CommandMove : PlayerCommand
{
    public const uint AnglePart = 3600;

    // Positions travel in hundredths of a unit.
    private const long PosPart = 100;

    /// <summary>A unit vector, or zero to stop.</summary>
    public Vector2d Dir;

    /// <summary>Where the sender saw its character, and in which frame; 0 when unknown.</summary>
    public Vector2d Pos;
    public int SendFrame;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Move;

    public override void Pack(Msg.SeqData data)
    {
        data.Type = SeqType;
        data.Move = new()
        {
            Move = FrameCommandHelper.PackDir(Dir, AnglePart),
            PosX = Pos.x * PosPart / FixedMath.One,
            PosY = Pos.y * PosPart / FixedMath.One,
            Seq = (uint)SendFrame,
        };
    }

    public override void Unpack(Msg.SeqData msg)
    {
        var move = msg.Move ?? new();
        Dir = FrameCommandHelper.UnpackDir(move.Move, AnglePart);
        Pos = new(move.PosX * FixedMath.One / PosPart, move.PosY * FixedMath.One / PosPart);
        SendFrame = (int)move.Seq;
    }

    protected override void Exec(BattlePlayer player)
    {
        // A sender may claim anything, but it cannot come from the future or stand outside the map.
        if (SendFrame > 0 && SendFrame <= player.Context.FrameSynchr.CurrentFrame)
        {
            var pos = Pos.Clamp(Vector2d.Zero, player.Context.Map.Size);
            player.CtrlEntity?.GetComponent<ComMoveInterpolation>()?.SetInterpolation(SendFrame, pos, Dir);
        }

        player.MoveDirection = Dir;
    }
}
