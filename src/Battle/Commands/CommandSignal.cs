namespace Skirmish.Battle;

/// <summary>A call to the team.</summary>
[CommandType(Msg.SEQTYPE.Signal)]
public sealed class CommandSignal : FrameCommand
{
    public int Id;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Signal;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandSignal.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandSignal.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandSignal.Unpack");
}
