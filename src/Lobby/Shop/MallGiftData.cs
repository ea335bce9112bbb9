namespace Skirmish.Lobby;

/// <summary>Something that the shop offers: a row of its table, with how often the player has bought it.</summary>
public abstract class MallGiftData : GoodsBuyData
{
    public readonly Signal DataChgDlg = new();

    protected MallGiftData(Msg.ShopData sd)
    {
        ShopBaseData = sd;
        SetPrice(sd.Consumes);
        SetGoOnSaleDate(sd.NewProductBeginTime, sd.NewProductEndTime);
        SetDiscountLimitDate(sd.OnSailBeginTime, sd.OnSailEndTime);
        (ShowStart, ShowEnd) = Sales.TimeOf(sd.LimitBeginTime, sd.LimitEndTime, Now);
        RMBChargeData = ShopMgr.GetChargeDataByGiftId(sd.Id);
    }

    /// <summary>Its number in the shop.</summary>
    public uint SID => ShopBaseData.Id;

    /// <summary>Not to be written.</summary>
    public Msg.ShopData ShopBaseData { get; }

    public Msg.GOODSTYPE Type => ShopBaseData.Type;
    public virtual string Name => "";
    public virtual string Des => "";

    /// <summary>It is offered from the first moment until just before the second.</summary>
    public DateTime ShowStart { get; }
    public DateTime ShowEnd { get; protected set; }

    /// <summary>What it costs in real money; null when it is paid in the game's own currencies.</summary>
    public Msg.ChargeData? RMBChargeData { get; }
    public bool IsRMB => RMBChargeData != null;

    public bool IsDiscount => IsBuyDiscount;

    /// <summary>Seconds; 0 when it is over.</summary>
    public long BuyRemainTime => (long)Math.Max(0, (ShowEnd - Now).TotalSeconds);

    public uint BoughtCnt
    {
        get;
        internal set
        {
            if (field == value)
                return;
            field = value;
            DataChgDlg.Raise();
        }
    }

    public bool IsLimited => ShopBaseData.BuyType != Msg.LIMITBUYTYPE.Null;

    /// <summary>The player has had as many as he may.</summary>
    public bool IsSoldOut => IsLimited && BoughtCnt >= ShopBaseData.LimitBuyCount;

    /// <summary>So many can be bought at once.</summary>
    public uint MostAtOnce
    {
        get
        {
            const uint most = 99;
            var left = IsLimited ? Math.Max(0, (long)ShopBaseData.LimitBuyCount - BoughtCnt) : most;
            return ShopBaseData.BatchBuy == 0 ? 1 : (uint)Math.Clamp(left, 1, most);
        }
    }

    private static DateTime Now => ServerClock.Instance.GetSvrDateTime();

    public override bool CanShow() => ShowStart <= Now && Now < ShowEnd && base.CanShow();

    /// <summary>All offers by the tab of the shop, in the order of the table. A tab may be empty.</summary>
    public static Dictionary<uint, List<MallGiftData>> GetAllGiftDatas() => Tables.Shop.Datas
        .GroupBy(row => row.Tab).ToDictionary(tab => tab.Key, tab => tab.Select(Make).OfType<MallGiftData>().ToList());

    private static MallGiftData? Make(Msg.ShopData row) => row.Type switch
    {
        Msg.GOODSTYPE.Goods => new MallGiftDataBase(row),
        Msg.GOODSTYPE.Box => new MallGiftDataChest(row),
        Msg.GOODSTYPE.StreakFail => new MallGiftDataSpc(row),
        _ => null,
    };
}
