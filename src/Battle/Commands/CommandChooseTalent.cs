namespace Skirmish.Battle;

/// <summary>Chooses a talent.</summary>
[CommandType(Msg.SEQTYPE.SelectGift)]
public sealed class CommandChooseTalent : FrameCommand
{
    public int Level;
    public int Option;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.SelectGift;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandChooseTalent.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandChooseTalent.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandChooseTalent.Unpack");
}
