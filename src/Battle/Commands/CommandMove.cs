namespace Skirmish.Battle;

/// <summary>Starts, changes or stops the player's movement.</summary>
[CommandType(Msg.SEQTYPE.Move)]
public sealed class CommandMove : PlayerCommand
{
    public const uint AnglePart = 3600;

    // Positions are sent in hundredths of a unit.
    private const long PosPart = 100;

    /// <summary>A unit vector, or zero to stop.</summary>
    public Vector2d Dir;

    /// <summary>Position of the character on the sender's screen, and the frame of that position. 0 if unknown.</summary>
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
        // The values come from the network: reject future frames, and positions outside the map.
        if (SendFrame > 0 && SendFrame <= player.Context.FrameSynchr.CurrentFrame)
        {
            var pos = Pos.Clamp(Vector2d.Zero, player.Context.Map.Size);
            player.CtrlEntity?.GetComponent<ComMoveInterpolation>()?.SetInterpolation(SendFrame, pos, Dir);
        }

        player.MoveDirection = Dir;
    }
}
