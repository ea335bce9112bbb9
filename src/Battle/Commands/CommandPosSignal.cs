namespace Skirmish.Battle;

/// <summary>A mark on the map for the team.</summary>
[CommandType(Msg.SEQTYPE.MiniMapSignal)]
public sealed class CommandPosSignal : FrameCommand
{
    /// <summary>In whole units of the map.</summary>
    public int X;
    public int Y;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.MiniMapSignal;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandPosSignal.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandPosSignal.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandPosSignal.Unpack");
}
