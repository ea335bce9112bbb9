namespace Skirmish.Battle;

/// <summary>An expression over the character.</summary>
[CommandType(Msg.SEQTYPE.Emotion)]
public sealed class CommandExpression : FrameCommand
{
    public int Id;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Emotion;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandExpression.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandExpression.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandExpression.Unpack");
}
