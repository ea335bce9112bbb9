namespace Skirmish.Battle;

/// <summary>Uses a prop that the player brought into the battle.</summary>
[CommandType(Msg.SEQTYPE.UseProp)]
public sealed class CommandUseItem : PlayerCommand
{
    public uint ItemId;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.UseProp;
    public override void Pack(Msg.SeqData data) => data.UseProp = new() { PropId = ItemId };
    public override void Unpack(Msg.SeqData msg) => ItemId = msg.UseProp?.PropId ?? 0;
    protected override void Exec(BattlePlayer player) => player.TryUsePropItem(ItemId);
}
