namespace Skirmish.Lobby;

/// <content>Contributions of the members, their awards, and the clan's shop.</content>
public sealed partial class CorpsManager
{
    private readonly List<CorpsShopItemInfo> _shopItems = [];
    private uint _weekIndex;

    /// <summary>Battles that the clan has won this week. They determine the level of its chest.</summary>
    public uint WeekWinCnt { get; private set; }
    public uint SelfDayContribution { get; private set; }

    /// <summary>Today's contribution to the clan, up to the daily maximum of its level.</summary>
    public uint CorpsDayContribution { get => Math.Min(field, SelfCorpsInfo?.DayMaxContribution ?? 0); private set; }

    /// <summary>Today's award can be collected.</summary>
    public bool HasDailyAward { get; private set; }

    /// <summary>Level of last week's chest; 0 if there is none to collect.</summary>
    public uint WeekBoxAwardLevel { get; private set; }

    public IReadOnlyList<CorpsShopItemInfo> ShopItems => _shopItems;

    public static int MaxBoxLevel => Tables.CorpsBoxes.Datas.Count;

    public void ReqRecvDailyAward() => Server.RequestAndWait(new Msg.CSReqGetCorpsAward { IsDayAward = true });

    public void ReqRecvWeekAward() => Server.RequestAndWait(new Msg.CSReqGetCorpsAward { IsDayAward = false });

    public void ReqBuyItem(uint goodsId) => Server.RequestAndWait(new Msg.CSReqBuyCorpsGoods { Id = goodsId });

    private void InitShopItems(ICollection<uint> bought)
    {
        _shopItems.Clear();
        foreach (var goods in Tables.GetCorpsGoods(_weekIndex))
            _shopItems.Add(new(goods, bought.Contains(goods.Id)));
    }

    [OnMessage]
    private void RspGetAward(Msg.CSRspGetCorpsAward rsp)
    {
        if (rsp.IsDayAward)
            HasDailyAward = false;
        else
            WeekBoxAwardLevel = 0;
        UpdateCallback.Raise();
    }

    // Contribution is not an item type, so the reply cannot list it as a price.
    [OnMessage]
    private void RspBuyGoods(Msg.CSRspBuyCorpsGoods rsp)
    {
        if (_shopItems.Find(item => item.Goods.Id == rsp.Id) is not { } item)
            return;
        item.Bought = true;
        Self.ChangeAttrValue(PlayerAttrType.Contribution, -(long)item.Goods.Contribute);
        UpdateCallback.Raise();
    }

    /// <summary>A member has contributed to the clan.</summary>
    [OnMessage]
    private void NtfAddContribute(Msg.CSNtfAddCorpsContribute notification)
    {
        if (SelfCorpsInfo == null)
            return;
        if (GetMember(notification.Id) is { } member)
        {
            member.WeekContribution += notification.AddContribute;
            member.SumContribution += notification.AddContribute;
            CorpsDayContribution += notification.AddContribute;
        }
        (SelfCorpsInfo.Lvl, SelfCorpsInfo.Contribution) = (notification.Level, notification.Contribute);
        UpdateCallback.Raise();
    }

    /// <summary>The player has contributed, and gets the same amount to spend.</summary>
    [OnMessage]
    private void NtfSelfContribute(Msg.CSNtfPlayerCorpsContribute notification)
    {
        if (!Inited)
            return;
        Self.ChangeAttrValue(PlayerAttrType.Contribution, notification.AddContribute);
        Self.PlayerInfo.Contribution += notification.AddContribute;
        if (notification.DayLimit)
            SelfDayContribution += notification.AddContribute;
        UpdateCallback.Raise();
    }

    [OnMessage]
    private void NtfWeekEval(Msg.CSNtfCorpsWeekEval week)
    {
        (WeekBoxAwardLevel, WeekWinCnt) = (week.BoxLevel, 0);
        foreach (var member in _memberList)
            (member.WeekContribution, member.WeekWinCnt) = (0, 0);
        UpdateCallback.Raise();
    }

    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day)
    {
        (HasDailyAward, SelfDayContribution, CorpsDayContribution) = (true, 0, 0);
        UpdateCallback.Raise();
    }

    [OnMessage]
    private void NtfPassWeek(Msg.CSNtfPassWeekBody week)
    {
        if (week.WeekIndex != _weekIndex)
        {
            _weekIndex = week.WeekIndex;
            InitShopItems([]);
        }
        UpdateCallback.Raise();
    }
}
