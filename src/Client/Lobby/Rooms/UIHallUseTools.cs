namespace Skirmish.Client;

/// <summary>The tricks (usable items) for a challenge mode: all of them, and the few that the player has equipped.</summary>
[ResourceConfig("UI/Hall/UIHallUseTools")]
public sealed class UIHallUseTools : UIMenu<UIHallUseTools>
{
    public Label Title;
    public RowList Items;

    /// <summary>The equipped tricks, by slot.</summary>
    public RowList Places;

    // The trick to equip while all slots are taken. It replaces the one in the slot that the player presses next.
    private UseItemData? _itemToEquip;

    private static UseItemMgr Tricks => UseItemMgr.Instance;

    private static Msg.PVPMODE Mode =>
        SelfPlayerInfo.Instance.TeamInfo.Mode == Msg.PVPMODE.ModeEscapeKill ? Msg.PVPMODE.ModeEscapeKill : Msg.PVPMODE.Pve;

    protected override void Initialize()
    {
        Title.Text = Texts.Get(Mode == Msg.PVPMODE.Pve ? "PvUseItemPve" : "PvUseItemEscape");
        this.Watch(Refresh, Tricks.DataChangeDlg);
    }

    private void Refresh()
    {
        Items.Fill(Tricks.GetCurModeItems(Mode), (UseItemCell cell, UseItemData item) => cell.Init(item, Equip));
        var equipped = Tricks.GetEquipPropIds(Mode);
        Places.Fill(Enumerable.Range(0, UseItemMgr.SlotCount), (UIUseToolsPropUsed slot, int i) =>
            slot.Init(i < equipped.Count ? Tricks.GetItemData(equipped[i]) : null, () => PutInSlot(i), isOffered: _itemToEquip != null));
    }

    private void Equip(UseItemData item)
    {
        if (item.Equip || item.Count == 0)
            UIPopupTips.ShowLocalized(item.Equip ? "UseItem_6" : "UseItem_5");
        else if (Tricks.HasFreePropSlot(Mode))
            Tricks.ReqEquipProp(Mode, item.BaseData.Id, (uint)Tricks.GetEquipPropIds(Mode).Count);
        else
        {
            _itemToEquip = item;
            UIPopupTips.ShowLocalized("Room_ChoosePlace");
            Refresh();
        }
    }

    private void PutInSlot(int slot)
    {
        if (_itemToEquip != null)
            Tricks.ReqEquipProp(Mode, _itemToEquip.BaseData.Id, (uint)slot);
        _itemToEquip = null;
        Refresh();
    }
}
