namespace Skirmish.Client;

/// <summary>Shows the month card, a subscription for one month.</summary>
[ResourceConfig("UI/Popup/UIHallMonthCard")]
public sealed class UIHallMonthCard : UIMenu<UIHallMonthCard>
{
    public SceneNode ObjViald;
    public Label TxtValid;
    public Label TxtPrice;
    public RowList Awards;

    private static PlayerInfo Self => SelfPlayerInfo.Instance.PlayerInfo;

    protected override void Initialize() => this.Watch(RefreshUI, Self.ChangeCallback);

    private void RefreshUI()
    {
        var charge = ShopMgr.GetChargeDataByMonthCard();
        ObjViald.SetActive(Self is { IsMonthCardUser: true, MonthEndTime: > 0 });
        TxtValid.Text = $"{Texts.Get("MonthCard_0")} {ServerClock.Instance.GetSvrDateTime(Self.MonthEndTime):yyyy-MM-dd}";
        TxtPrice.Text = Self.IsMonthCardUser ? Texts.Get("Common_Owned") : ShelfItems.PayText(charge);
        Awards.FillAwards(charge == null ? [] : ShelfItems.ContentsOf(charge));
    }

    [Control]
    private void OnClickBuy()
    {
        if (Self.IsMonthCardUser)
            UIPopupTips.ShowLocalized("MonthCard_9");
        else if (!GlobalConfig.Instance.TagShowMonthCard || ShopMgr.GetChargeDataByMonthCard() is not { } charge)
            UIPopupTips.ShowLocalized("MonthCard_10");
        else
            PayManager.Instance.StartPay(charge);
    }
}
