namespace Skirmish.Client;

/// <content>The view that sells passport levels. Their price depends on the missing medals.</content>
public sealed partial class UIPopupBuyBattlePassportHonour
{
    public SceneNode ObjLvUp;
    public RowList LvAwards;
    public Label IFLv;
    public UIBuyButton DiamondBuyLv;

    private uint _buyLv = 1;

    public static void ShowBuyLv()
    {
        if (Passport.IsMaxBPLv)
            return;
        var popup = ShowPopup();
        popup.SetShow(popup.ObjLvUp);
        popup.RefreshLvAwards();
    }

    private void RefreshLvAwards()
    {
        var reached = Passport.CurLv + _buyLv;
        var levels = Passport.AllBPLvAwardDatas.Where(level => level.Lv > Passport.CurLv && level.Lv <= reached).ToList();
        LvAwards.Fill(
            levels.SelectMany(level => AwardsOf(level.BaseData)),
            (UIBPShowAwardItem row, (Msg.Award Award, bool IsHonour) entry) => row.Init(entry.Award, entry.IsHonour));
        IFLv.Text = Texts.Get("BP_16", _buyLv);

        DiamondBuyLv.Show(PassportRules.PriceOf(Passport.CurLv, Passport.CurMedalCnt, reached), _ =>
        {
            Passport.ReqBuyBPLv(reached);
            Close();
        });
    }

    private static IEnumerable<(Msg.Award Award, bool IsHonour)> AwardsOf(Msg.BattleStageLvlAwardData level) =>
    [
        .. level.Awards.Select(award => (award, false)),
        .. Passport.IsHonour ? level.ChargeAwards.Select(award => (award, true)) : [],
    ];

    // Wraps around at both ends.
    private void SetLevelCount(uint count)
    {
        _buyLv = count < 1 ? Passport.CanBuyMaxLv : count > Passport.CanBuyMaxLv ? 1 : count;
        RefreshLvAwards();
    }

    [Control] private void OnClickLvDec() => SetLevelCount(_buyLv - 1);

    [Control] private void OnClickLvAdd() => SetLevelCount(_buyLv + 1);
}
