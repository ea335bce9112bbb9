namespace Skirmish.Battle;

/// <summary>Uses a prop.</summary>
[CommandType(Msg.SEQTYPE.UseProp)]
public sealed class CommandUseItem : FrameCommand
{
    public uint ItemId;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.UseProp;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandUseItem.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandUseItem.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandUseItem.Unpack");
}
