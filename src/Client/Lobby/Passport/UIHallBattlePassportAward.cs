namespace Skirmish.Client;

/// <summary>What each level of the passport brings.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportAward")]
public sealed class UIHallBattlePassportAward : PrefabInstance<UIHallBattlePassportAward>, IPage
{
    public ScrollViewFiller SVF;
    public SceneNode ObjHonourLock;
    public SceneNode ObjBuyHornour;
    public SceneNode ObjBtnBuyLv;

    /// <summary>It costs less for a while, or he has a ticket.</summary>
    public SceneNode ObjHonourDisPrompt;

    private static BattlePassportMgr Mgr => BattlePassportMgr.Instance;

    public void Open(object arg) => SkipTo((uint)arg);

    public void SkipTo(uint lv)
    {
        if (lv < 1 || lv > SVF.ItemsParams?.Count)
            return;
        SVF.ScrollView.CenterOn(new((lv - 0.5f) * (SVF.CellSize + SVF.CellSpace), 0));
        SVF.RefreshItems();
    }

    protected override void OnAwake() => this.Watch(
        RefreshContent, Mgr.DataChgDlg, Mgr.BPLvChgDlg, Mgr.BPHonourChgDlg, Mgr.UnlockStateDlg, Mgr.LvDataChgDlg);

    protected override void OnStart() => SkipTo(Mgr.GetSkipTagertLv());

    private void RefreshContent()
    {
        ObjHonourLock.SetActive(!Mgr.IsHonour);
        ObjBuyHornour.SetActive(!Mgr.IsHonour);
        ObjBtnBuyLv.SetActive(!Mgr.IsMaxBPLv);
        var offer = Mgr.GetDiscountState(true, out _, out _) | Mgr.GetDiscountState(false, out _, out _);
        ObjHonourDisPrompt.SetActive(!Mgr.IsHonour && offer != BattlePassportMgr.eBPDiscountState.None);
        SVF.ItemsParams = Mgr.AllBPLvAwardDatas;
        SVF.RefreshItems();
    }

    [Control] private void OnClickFreePassport() => UIPopupBattlePassportDesc.Show(free: true);

    [Control] private void OnClickHonorPassport() => UIPopupBattlePassportDesc.Show(free: false);

    [Control] private void OnClickUnlock() => UIPopupBuyBattlePassportHonour.ShowBuyHonour();

    [Control] private void OnClickBuyLevel() => UIPopupBuyBattlePassportHonour.ShowBuyLv();
}
