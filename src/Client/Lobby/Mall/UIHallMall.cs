namespace Skirmish.Client;

/// <summary>The shop screen. Each tab has its own page.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMall")]
public sealed class UIHallMall : HallScreen<UIHallMall>, IPage
{
    private static readonly List<eMallType> PaidPages = [eMallType.IAP, eMallType.Vip];

    public PageHost Pages;

    public static int CurTab => HasInstance ? Instance.Pages.Current : -1;

    /// <summary>Opens a page of the shop from anywhere.</summary>
    public static void Go(eMallType tab) => HallState.Go(HallMallState.Name, new PageTarget((int)tab));

    /// <summary>Opens the page where a coupon of this kind can be used. Does nothing for kinds without one.</summary>
    public static void Go(Msg.DISCOUNT_TICKET_TYPE coupon)
    {
        switch (coupon)
        {
            case Msg.DISCOUNT_TICKET_TYPE.RoleDiamond:
                Go(eMallType.Role);
                break;
            case Msg.DISCOUNT_TICKET_TYPE.SkinDiamond:
                Go(eMallType.Skin);
                break;
            case Msg.DISCOUNT_TICKET_TYPE.BattleStageRmbCommon or Msg.DISCOUNT_TICKET_TYPE.BattleStageRmbRich:
                HallState.Go(HallBattlePassportState.Name);
                UIPopupBuyBattlePassportHonour.ShowBuyHonour();
                break;
        }
    }

    void IPage.Open(object arg)
    {
        var target = (PageTarget)arg;
        Pages.Show(target.Tab, target.Item);
    }

    protected override void Initialize()
    {
        if (!GlobalConfig.Instance.TagShowLottery)
            Pages.Tabs.Hide((int)eMallType.Lottery);
        if (!PayManager.PayOpened)
            PaidPages.ForEach(page => Pages.Tabs.Hide((int)page));
        Pages.MayOpen = tab => !PaidPages.Contains((eMallType)tab) || PayManager.PayOpened;
        ShopMgr.Instance.SetShopPrompt(ShopMgr.Instance.GetShopPrompt(ShopMgr.PromptIntervalDays));
    }
}

/// <summary>The state of the shop. It can be locked for beginners.</summary>
public sealed class HallMallState : HallScreenState<HallMallState, UIHallMall>, IGuardedState
{
    public bool TryEnter(object? arg)
    {
        var isUnlocked = UnlockManager.Instance.CheckUnlocked(UnlockFunction.Shop);
        if (isUnlocked)
            HallState.Fsm.EnterState(StateName, arg);
        else
            UIPopupTips.Show(UnlockManager.Instance.GetUnlockText(UnlockFunction.Shop));
        return isUnlocked;
    }

    protected override int Item => UIHallMall.Instance.SceneNode.GetBelow<OfferPage>() is { } page ? page.Tabs.CurIndex : 0;
}
