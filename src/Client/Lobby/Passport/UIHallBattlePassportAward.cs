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

    // The level to scroll to as soon as the list is filled. 0 for the default one.
    private uint _level;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    public void Open(object arg)
    {
        if (SVF.ItemsParams == null)
            _level = (uint)arg;
        else
            SkipTo((uint)arg);
    }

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

    protected override void OnAwake()
    {
        this.Watch(RefreshContent, Passport.BPLvChgDlg, Passport.BPHonourChgDlg, Passport.LvDataChgDlg);
        this.Watch(ShowNextAward, Passport.DataChgDlg, Passport.UnlockStateDlg);
    }

    private void ShowNextAward()
    {
        RefreshContent();
        SkipTo(_level != 0 ? _level : Passport.GetSkipTagertLv());
        _level = 0;
    }

    private void RefreshContent()
    {
        ObjHonourLock.SetActive(!Passport.IsHonour);
        ObjBuyHornour.SetActive(!Passport.IsHonour);
        ObjBtnBuyLv.SetActive(!Passport.IsMaxBPLv && Tables.CommonCfgInfo.MedalPrice != null);
        ObjHonourDisPrompt.SetActive(!Passport.IsHonour && (IsReduced(isLuxury: false) || IsReduced(isLuxury: true)));
        SVF.Fill(Passport.AllBPLvAwardDatas);
    }

    private static bool IsReduced(bool isLuxury) => Passport.IsForMoney(isLuxury)
        && Passport.GetDiscountState(!isLuxury, out _, out _) != BattlePassportMgr.eBPDiscountState.None;

    [Control] private void OnClickFreePassport() => UIPopupBattlePassportDesc.Show(free: true);

    [Control] private void OnClickHonorPassport() => UIPopupBattlePassportDesc.Show(free: false);

    [Control] private void OnClickUnlock() => UIPopupBuyBattlePassportHonour.ShowBuyHonour();

    [Control] private void OnClickBuyLevel() => UIPopupBuyBattlePassportHonour.ShowBuyLv();
}
