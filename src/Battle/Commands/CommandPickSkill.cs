namespace Skirmish.Battle;

/// <summary>Picks up a skill item.</summary>
[CommandType(Msg.SEQTYPE.PickupSkill)]
public sealed class CommandPickSkill : PlayerCommand
{
    public int SlotIdx;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.PickupSkill;
    public override void Pack(Msg.SeqData data) => data.PickUpSkill = new() { SlotIndex = (uint)SlotIdx };
    public override void Unpack(Msg.SeqData msg) => SlotIdx = (int)(msg.PickUpSkill?.SlotIndex ?? 0);

    protected override void Exec(BattlePlayer player)
    {
        if (player.RoleEntity != null)
            ComSkillItem.PickSkillItem(player.RoleEntity, SlotIdx);
    }
}
