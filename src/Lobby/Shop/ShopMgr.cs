namespace Skirmish.Lobby;

/// <summary>The offers of the shop, and what the player has already bought.</summary>
public sealed partial class ShopMgr : Manager<ShopMgr>
{
    /// <summary>The tab with the offer for players who have lost several battles.</summary>
    private const uint LossStreakTab = 7;

    private const uint BundleTab = 2;

    public readonly Signal MallDataChgDlg = new();
    public readonly Signal GoldChgDlg = new();
    public readonly Signal VPChgDlg = new();
    public readonly Signal ChargeFBDlg = new();
    public readonly Signal DayRuneChgDlg = new();
    public readonly Signal LotteryDataChgDlg = new();
    public readonly Signal DanGiftDataChgDlg = new();

    private readonly HashSet<uint> _vpBoughtIds = [];
    private Dictionary<uint, List<MallGiftData>> _mallGiftDatas = [];
    private MallGiftData[] _allGiftDatas = [];
    private IReadOnlyDictionary<uint, Msg.LotteryPiece> _pieces = new Dictionary<uint, Msg.LotteryPiece>();

    /// <summary>Number of gold chests that the player has bought today.</summary>
    public uint GSTodayBuyTimes { get; private set; }

    public uint GSGoldChestId => Tables.CommonCfgInfo.MoneyBoxId;

    /// <summary>The price rises with each chest of a day, up to the last price of the table.</summary>
    public uint GSGoldFee => Tables.GetMoneyBoxPrice(GSTodayBuyTimes);

    /// <summary>The valuable packages (VP). Each can be bought once a week.</summary>
    public List<Msg.WeekValuablePackageData> AllVPData => [.. Tables.WeekPackages.Datas.OrderBy(package => package.Id)];

    public bool IsCanBuyVP => _vpBoughtIds.Count < Tables.WeekPackages.Datas.Count;

    public uint LotteryLuckValue { get; private set; }
    public uint TotalLotteryTicketCnt => (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.LotteryTicket);
    public uint WraitstoneCnt => (uint)SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Wraitstone);

    public override void Initialize()
    {
        base.Initialize();
        GoodsBuyData.AddCheckData(eGoodsBuyDataSource.Gift, () => _allGiftDatas, MallDataChgDlg);
        Every(1, EndDanGift);
    }

    public bool IsVPBought(uint id) => _vpBoughtIds.Contains(id);

    public Msg.DiamondBuyMoneyData? GetGoldData(uint id) => Tables.GoldPacks.Datas.FirstOrDefault(pack => pack.Id == id);

    public MallGiftData? GetGiftData(uint shopId) => GetAllGiftDatas().FirstOrDefault(offer => offer.SID == shopId);

    /// <summary>The offers of a tab of the shop, in the order of its table.</summary>
    public IReadOnlyList<MallGiftData> GetGiftDatas(uint tab) => _mallGiftDatas.GetValueOrDefault(tab, []);

    /// <summary>The offer for players who have lost several battles.</summary>
    public MallGiftDataSpc? LossStreakOffer => GetGiftDatas(LossStreakTab).FirstOrDefault() as MallGiftDataSpc;

    public IEnumerable<MallGiftData> GetNewGiftDatas(uint tab) => GetGiftDatas(tab).Where(offer => offer.IsNew());

    public IEnumerable<MallGiftData> GetAllGiftDatas() => _allGiftDatas;

    /// <summary>A new role together with a new outfit. Null if there is none, or if the player owns one of them.</summary>
    public MallGiftDataBase? GetNewRoleSkinGiftData() => GetGiftDatas(BundleTab).OfType<MallGiftDataBase>().FirstOrDefault(offer =>
        offer.CanShow() && offer.Awards is [var first, var second]
        && (Pair(first, second) ?? Pair(second, first)) is { IsRealOwn: false } skin && skin.IsNew()
        && RoleDataMgr.Instance.GetRoleDataById(skin.RoleId) is { IsOwn: false } role && role.IsNew());

    private static SkinData? Pair(Msg.Award role, Msg.Award skin) =>
        (role.Type, skin.Type) == (Msg.ITEMTYPE.Role, Msg.ITEMTYPE.Skin) && SkinIds.RoleOf((uint)skin.Para[0]) == role.Para[0]
            ? SkinDataMgr.Instance.GetSkinDataBySkinId((uint)skin.Para[0])
            : null;

    [AtLogin(LoginStep.Shop)]
    private void InitDataByLogin(Msg.CSRspLogin login)
    {
        _mallGiftDatas = MallGiftData.GetAllGiftDatas();
        _allGiftDatas = [.. _mallGiftDatas.Values.SelectMany(tab => tab)];
        GSTodayBuyTimes = login.MoneyBoxDayCount;
        _vpBoughtIds.Clear();
        _vpBoughtIds.UnionWith(login.ValuablePackage?.Ids ?? []);
        _pieces = (login.Piece ?? new()).LotteryPieces;
        LotteryLuckValue = login.Lottery?.Lucky ?? 0;
        SetBoughtCounts(login.ShopBuyCounts);
        SetLossStreakOffer(login.StreakFailPackage);
        SetDayRunes(login.DayCrystal, login.DayCrystal?.RereshCount ?? 0);
        SetChargeActivity(login.ChargeActivity);
        SetDanGift(login.CupPackage?.CupPackage ?? 0, login.CupPackage?.PackageEndTime ?? 0);
        MallDataChgDlg.Raise();
        GoldChgDlg.Raise();
        VPChgDlg.Raise();
        LotteryDataChgDlg.Raise();
    }

    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day)
    {
        GSTodayBuyTimes = 0;
        GoldChgDlg.Raise();
        if (day.Shop != null)
        {
            SetBoughtCounts(day.Shop.ShopBuyCounts);
            MallDataChgDlg.Raise();
        }
        if (day.DayCrystal?.DayCrystal is { } runes)
            SetDayRunes(runes, refreshes: 0);
        if (day.CupPackage is { CupPackage: not 0 } gift && IsFuture(gift.CupPackageEndTime))
            SetDanGift(gift.CupPackage, gift.CupPackageEndTime);
    }

    [OnMessage]
    private void NtfPassWeek(Msg.CSNtfPassWeekBody week)
    {
        _vpBoughtIds.Clear();
        VPChgDlg.Raise();
    }

    // After a battle, the server may make an offer because of lost battles or a new dan. A new dan's offer is not extended.
    [OnMessage]
    private void NtfPvpStatus(Msg.CSNtfPvpStatus status)
    {
        if (status.CanBuyStreakFailPackage && IsFuture(status.StreakFailPackageEndTime))
            SetLossStreakOffer(new() { CanBuyPackage = true, PackageEndTime = status.StreakFailPackageEndTime });
        if (status.CupPackage != 0 && status.CupPackage != DanGiftDanLv
            && status.CupPackageEndTime != DanGiftEndTime && IsFuture(status.CupPackageEndTime))
        {
            SetDanGift(status.CupPackage, status.CupPackageEndTime);
        }
    }

    private static bool IsFuture(long endTime) => ServerClock.Instance.GetSvrLeftTime(endTime) > 0;

    private void SetBoughtCounts(Msg.CSDTShopBuyCounts? counts)
    {
        foreach (var offer in GetAllGiftDatas())
            offer.BoughtCnt = counts?.BuyCounts.GetValueOrDefault(offer.SID) ?? 0;
    }

    private void SetLossStreakOffer(Msg.CSDTStreakFailPackage? package)
    {
        if (package == null || LossStreakOffer is not { } offer)
            return;
        offer.BoughtCnt = package.BuyPackageCount;
        offer.SetState(package.CanBuyPackage);
        offer.SetValidEndTime(package.PackageEndTime);
        MallDataChgDlg.Raise();
    }
}
