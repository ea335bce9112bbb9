namespace Skirmish.Battle;

/// <summary>Picks up a skill.</summary>
[CommandType(Msg.SEQTYPE.PickupSkill)]
public sealed class CommandPickSkill : FrameCommand
{
    public int SlotIdx;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.PickupSkill;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandPickSkill.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandPickSkill.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandPickSkill.Unpack");
}
