namespace Skirmish.Lobby;

/// <summary>The tricks: items that the player can take into battles of certain modes.</summary>
public sealed class UseItemMgr : Manager<UseItemMgr>
{
    /// <summary>Maximum number of tricks in a battle.</summary>
    public const int SlotCount = 3;

    public readonly Signal DataChangeDlg = new();

    // By game mode.
    private readonly Dictionary<Msg.PVPMODE, List<UseItemData>> _items = [];
    private readonly Dictionary<Msg.PVPMODE, List<uint>> _equipped = [];

    public override void Initialize()
    {
        base.Initialize();
        ItemStorage.Register(
            Msg.ITEMTYPE.InternalProp,
            id => GetItemData((uint)id)?.Count ?? 0, item => AddGoodsData((uint)item.Id, item.Count), "UseItem_5");
    }

    public IReadOnlyList<UseItemData> GetCurModeItems(Msg.PVPMODE mode) => _items.GetValueOrDefault(mode) ?? [];

    /// <summary>The equipped tricks for a mode, by slot.</summary>
    public IReadOnlyList<uint> GetEquipPropIds(Msg.PVPMODE mode) => _equipped.GetValueOrDefault(mode) ?? [];

    public bool HasFreePropSlot(Msg.PVPMODE mode) => GetEquipPropIds(mode).Count < SlotCount;

    public UseItemData? GetItemData(uint id) =>
        _items.Values.SelectMany(items => items).FirstOrDefault(item => item.BaseData.Id == id);

    /// <param name="buyType">The currency to pay with.</param>
    public void ReqBuyProp(uint id, uint num, Msg.ITEMTYPE buyType, Action<Msg.CSRspBuyProp?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqBuyProp { PropId = id, Count = num, Type = buyType }, callback);

    /// <param name="index">The slot. Its previous trick is replaced.</param>
    public void ReqEquipProp(Msg.PVPMODE mode, uint propId, uint index, Action<Msg.CSRspApplyProp?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqApplyProp { Mode = mode, PropId = propId, Index = index }, callback);

    /// <summary>Reports that a trick was used in a battle.</summary>
    public void RepUseProp(uint propId, uint battleId) =>
        Server.Report(new Msg.CSReqUseProp { PropId = propId, PvpId = battleId });

    private void AddGoodsData(uint id, int count)
    {
        if (GetItemData(id) is not { } item)
            return;
        item.Count = (uint)Math.Max(0, item.Count + count);
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void RspEquipProp(Msg.CSRspApplyProp rsp)
    {
        if (!_equipped.TryGetValue(rsp.Mode, out var slots))
            _equipped[rsp.Mode] = slots = [];
        if (rsp.Index < slots.Count)
            slots[(int)rsp.Index] = rsp.PropId;
        else if (slots.Count < SlotCount)
            slots.Add(rsp.PropId);
        MarkEquipped();
        DataChangeDlg.Raise();
    }

    [OnMessage]
    private void RspUseProp(Msg.CSRspUseProp rsp) => AddGoodsData(rsp.PropId, -1);

    [AtLogin(LoginStep.Props)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        _items.Clear();
        _equipped.Clear();
        foreach (var rows in Tables.Props.Datas.Where(row => row.Mode.Count > 0).GroupBy(row => row.Mode[0]))
            _items[rows.Key] = [.. rows.Select(row => new UseItemData(row))];
        foreach (var page in login.PropPages.Where(page => page.Mode is Msg.PVPMODE.ModeEscapeKill or Msg.PVPMODE.Pve))
            _equipped[page.Mode] = [.. page.Ids];
        foreach (var (id, count) in login.Prop?.Items ?? [])
            GetItemData(id)?.Count = count;
        MarkEquipped();
        DataChangeDlg.Raise();
    }

    private void MarkEquipped()
    {
        foreach (var item in _items.Values.SelectMany(items => items))
            item.Equip = _equipped.Values.Any(slots => slots.Contains(item.BaseData.Id));
    }
}
