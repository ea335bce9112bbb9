namespace Skirmish.Client;

/// <summary>Sells the golden passport. This part of the class is the view that compares its two versions, normal and luxury.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIPopupBuyBattlePassportHonour")]
public sealed partial class UIPopupBuyBattlePassportHonour : UIMenu<UIPopupBuyBattlePassportHonour>
{
    public SceneNode ObjBuy;
    public RowList BaseLines;
    public RowList LuxuryLines;
    public PassPrice RMBBuy;
    public PassPrice LuxuryRMBBuy;
    public UIBuyButton DiamondBuy;
    public UIBuyButton LuxuryDiamondBuy;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    /// <param name="IsNow">True if the item is available immediately, without collecting medals. Null for lines without an item.</param>
    private readonly record struct Line(string Text, bool? IsNow);

    public static void ShowBuyHonour()
    {
        if (!Passport.IsHonour)
            ShowPopup().ShowPasses();
    }

    protected override void Initialize() => this.Listen(SelfPlayerInfo.Instance.PassMonthCallback, _ => Close());

    private void SetShow(SceneNode view)
    {
        ObjBuy.SetActive(view == ObjBuy);
        ObjLvUp.SetActive(view == ObjLvUp);
    }

    private void ShowPasses()
    {
        SetShow(ObjBuy);
        StatisticHost.RecordCustom("ShowBuyBP", new() { ["BPLv"] = Passport.CurLv });
        BaseLines.Fill(Describe(isLuxury: false), (UIBuyBPDesItem row, Line line) => row.Init(line.IsNow, line.Text));
        LuxuryLines.Fill(Describe(isLuxury: true), (UIBuyBPDesItem row, Line line) => row.Init(line.IsNow, line.Text));
        RMBBuy.Show(isLuxury: false, Close);
        LuxuryRMBBuy.Show(isLuxury: true, Close);
        ShowPrice(DiamondBuy, Tables.CommonCfgInfo.BattleStageCardConsume, isLuxury: false);
        ShowPrice(LuxuryDiamondBuy, Tables.CommonCfgInfo.RichBattleStageCardConsume, isLuxury: true);
    }

    private void ShowPrice(UIBuyButton button, IReadOnlyList<Msg.Consume> prices, bool isLuxury)
    {
        button.SceneNode.SetActive(prices.Count > 0);
        if (prices.Count > 0)
            button.Show(prices[0], _ => Confirm(isLuxury, prices[0]));
    }

    // The button of the confirmation repeats the price.
    private void Confirm(bool isLuxury, Msg.Consume price)
    {
        Close();
        var fee = $"{Util.NumberToString(Util.GetFee(price, out _))} {AwardTips.NameOf(new Msg.Award { Type = price.Type })}";
        UIPopupDialog.Confirm(
            Texts.Get(isLuxury ? "BP_43" : "BP_41"), Texts.Get(isLuxury ? "BP_44" : "BP_42"), () => Passport.ReqBuyBP(isLuxury), yes: fee);
    }

    private static IEnumerable<Line> Describe(bool isLuxury)
    {
        foreach (var text in GetNumberedTexts("BP_Buy_AwdBase"))
            yield return new(text, IsNow: true);

        var reachableLevel = Passport.CanLvUpMaxLv(Passport.LuxuryMedalCnt);
        if (Passport.LuxuryMedalCnt != 0)
            yield return new(Texts.Get("BP_Buy_MedalGot", Passport.LuxuryMedalCnt, reachableLevel), isLuxury);

        var awards =
            from level in Passport.AllBPLvAwardDatas
            where level.Lv <= reachableLevel
            let award = level.BaseData.ChargeAwards.FirstOrDefault()
            where award?.Type is Msg.ITEMTYPE.Role or Msg.ITEMTYPE.Skin or Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin
            orderby award.Type
            select new Line(Texts.Get($"BP_Buy_Award_{(int)award.Type}", AwardTips.NameOf(award)), isLuxury || Passport.CurLv >= level.Lv);
        foreach (var line in awards)
            yield return line;

        foreach (var text in GetNumberedTexts("BP_Buy_AwdOther"))
            yield return new(text, IsNow: null);
    }

    private static IEnumerable<string> GetNumberedTexts(string key) =>
        int.TryParse(Texts.Get($"{key}_Cnt"), out var count)
            ? Enumerable.Range(0, count).Select(i => Texts.Get($"{key}_{i}"))
            : [];
}
