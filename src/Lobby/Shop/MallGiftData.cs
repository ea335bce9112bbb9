namespace Skirmish.Lobby;

/// <summary>An offer in the shop, and how often the player has bought it.</summary>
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

    /// <summary>The ID of the offer.</summary>
    public uint SID => ShopBaseData.Id;

    /// <summary>Must not be modified.</summary>
    public Msg.ShopData ShopBaseData { get; }

    public Msg.GOODSTYPE Type => ShopBaseData.Type;
    public virtual string Name => "";
    public virtual string Des => "";

    /// <summary>It is offered from this time until just before <see cref="ShowEnd"/>.</summary>
    public DateTime ShowStart { get; }
    public DateTime ShowEnd { get; protected set; }

    /// <summary>The price in real money; null if it is sold for in-game currencies.</summary>
    public Msg.ChargeData? RMBChargeData { get; }
    public bool IsRMB => RMBChargeData != null;

    public bool IsDiscount => IsBuyDiscount;

    /// <summary>Seconds until the end of the offer; 0 if it is over.</summary>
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

    /// <summary>The player has bought the maximum number.</summary>
    public bool IsSoldOut => IsLimited && BoughtCnt >= ShopBaseData.LimitBuyCount;

    /// <summary>Maximum number in one purchase.</summary>
    public uint MaxPerPurchase
    {
        get
        {
            const uint max = 99;
            var remaining = IsLimited ? Math.Max(0, (long)ShopBaseData.LimitBuyCount - BoughtCnt) : max;
            return ShopBaseData.BatchBuy == 0 || IsRMB ? 1 : (uint)Math.Clamp(remaining, 1, max);
        }
    }

    private static DateTime Now => ServerClock.Instance.GetSvrDateTime();

    public override bool CanShow() => ShowStart <= Now && Now < ShowEnd && base.CanShow();

    /// <summary>All offers by the tab of the shop, in the order of the table. A tab may be empty.</summary>
    public static Dictionary<uint, List<MallGiftData>> GetAllGiftDatas() => Tables.Shop.Datas
        .GroupBy(row => row.Tab).ToDictionary(tab => tab.Key, tab => tab.Select(Create).OfType<MallGiftData>().ToList());

    private static MallGiftData? Create(Msg.ShopData row) => row.Type switch
    {
        Msg.GOODSTYPE.Goods => new MallGiftDataBase(row),
        Msg.GOODSTYPE.Box => new MallGiftDataChest(row),
        Msg.GOODSTYPE.StreakFail => new MallGiftDataSpc(row),
        _ => null,
    };
}
