namespace Skirmish.Lobby;

/// <content>Today's selection of runes.</content>
public sealed partial class ShopMgr
{
    private List<Msg.DayCrystalItem> _dayRunes = [];

    /// <summary>How often the player has replaced today's selection.</summary>
    public uint DRRefCnt { get; private set; }

    public uint DRRefMax => (uint)Tables.RuneRefreshes.Datas.Count;

    public IReadOnlyList<Msg.DayCrystalItem> GetAllDayRunes() => _dayRunes;

    /// <summary>The price of another selection; null if there is none.</summary>
    public Msg.Consume? GetDRRefFeeConsume()
    {
        var prices = Tables.RuneRefreshes.Datas;
        var next = prices.FirstOrDefault(row => row.Count == DRRefCnt + 1) ?? prices.MaxBy(row => row.Count);
        return next?.Consumes.FirstOrDefault();
    }

    [OnMessage]
    private void RspBuyDayRune(Msg.CSRspBuyDayCrystal rsp)
    {
        _dayRunes.Find(rune => rune.Id == rsp.CrystalId)?.IsBuy = true;
        DayRuneChgDlg.Raise();
    }

    // The server only sends the number of refreshes at the login, so they are counted here.
    [OnMessage]
    private void RspRefreshDayRune(Msg.CSRspRefreshDayCrystal rsp) => SetDayRunes(rsp.DayCrystal, DRRefCnt + 1);

    private void SetDayRunes(Msg.CSDTDayCrystal? runes, uint refreshes)
    {
        _dayRunes = [.. runes?.Crystals.Values.OrderBy(rune => rune.Id) ?? Enumerable.Empty<Msg.DayCrystalItem>()];
        DRRefCnt = refreshes;
        DayRuneChgDlg.Raise();
    }
}
