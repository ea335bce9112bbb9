namespace Skirmish.Client;

/// <summary>The awards of all passport levels. <c>Honour</c> stands for the golden passport.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportAward")]
public sealed class UIHallBattlePassportAward : PrefabInstance<UIHallBattlePassportAward>, IPage, IGainsPresenter
{
    public ScrollViewFiller SVF;
    public SceneNode ObjHonourLock;
    public SceneNode ObjBuyHornour;
    public SceneNode ObjBtnBuyLv;

    /// <summary>Shown if there is a discount or the player has a coupon.</summary>
    public SceneNode ObjHonourDisPrompt;

    // The level to scroll to. 0 for the default one.
    private uint _level;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    public void Open(object arg) => SkipTo(_level = (uint)arg);

    public void SkipTo(uint lv)
    {
        if (lv < 1 || lv > SVF.ItemsParams?.Count)
            return;
        SVF.ScrollView.CenterOn(new((lv - 0.5f) * (SVF.CellSize + SVF.CellSpace), 0));
        SVF.RefreshItems();
    }

    /// <summary>Players without the golden passport also see what it would add.</summary>
    public bool Present(Gains gains)
    {
        if (gains.Message is not Msg.CSRspGetBattleStageLevelAward taken)
            return false;
        var level = Passport.IsHonour ? null : Passport.GetBPLvData(taken.Level);
        UIShowAwards.ShowBPAward(gains.Awards, level?.BaseData.ChargeAwards.FirstOrDefault());
        return true;
    }

    protected override void OnAwake() => this.Watch(
        RefreshContent,
        Passport.DataChgDlg, Passport.BPLvChgDlg, Passport.BPHonourChgDlg, Passport.UnlockStateDlg, Passport.LvDataChgDlg);

    // The list must be filled before it can scroll.
    protected override void OnStart()
    {
        RefreshContent();
        SkipTo(_level != 0 ? _level : Passport.GetSkipTagertLv());
    }

    private void RefreshContent()
    {
        ObjHonourLock.SetActive(!Passport.IsHonour);
        ObjBuyHornour.SetActive(!Passport.IsHonour);
        ObjBtnBuyLv.SetActive(!Passport.IsMaxBPLv);
        var offer = Passport.GetDiscountState(bSupRMB: true, out _, out _)
            | Passport.GetDiscountState(bSupRMB: false, out _, out _);
        ObjHonourDisPrompt.SetActive(!Passport.IsHonour && offer != BattlePassportMgr.eBPDiscountState.None);
        SVF.Fill(Passport.AllBPLvAwardDatas);
    }

    [Control] private void OnClickFreePassport() => UIPopupBattlePassportDesc.Show(free: true);

    [Control] private void OnClickHonorPassport() => UIPopupBattlePassportDesc.Show(free: false);

    [Control] private void OnClickUnlock() => UIPopupBuyBattlePassportHonour.ShowBuyHonour();

    [Control] private void OnClickBuyLevel() => UIPopupBuyBattlePassportHonour.ShowBuyLv();
}
