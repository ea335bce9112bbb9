namespace Skirmish.Client;

/// <summary>The profile page with the player's league rank and feats.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfoHonour")]
public sealed class UIHallPlayerInfoHonour : PlayerInfoPage
{
    public Image ImgDanIcon;
    public Label TxtDan;
    public Label TxtDanPro;
    public Slider SliDanPro;

    public Image ImgAchi;
    public Label TxtAchiStarCnt;
    public Label TxtPro;
    public Slider SliPro;

    /// <summary>The ranks of the league, or the medals for feats.</summary>
    public RowList Steps;

    // Mark which list is shown.
    public SceneNode DanChosen, FeatsChosen;

    private bool _showsFeats;

    private static DanDataMgr Dans => DanDataMgr.Instance;
    private static AchievementMgr Feats => AchievementMgr.Instance;
    private static uint Stars => UIHallPlayerInfo.IsOwn ? Feats.CurStarCnt : Info.AchievementStarCnt;

    protected override void Refresh()
    {
        ShowDan();
        ShowFeats();
        ShowSteps();
    }

    private void ShowDan()
    {
        if (Dans.GetDanDataByDanLv(Info.DanLv) is not { } dan)
            return;
        var score = dan.BaseData.Score;
        var (points, next) = (Math.Max(Info.MedalCount, score) - score, Tables.GetDan(dan.DanLv + 1));
        ImgDanIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        TxtDan.Text = Texts.Get("PlayerInfo_10", dan.BaseData.Name);
        TxtDanPro.Text = next == null ? $"{points}" : $"{points}/{next.Score - score}";
        SliDanPro.Value = next == null ? 1 : dan.GetProgress(Info.MedalCount);
    }

    private void ShowFeats()
    {
        Feats.GetCurNextStageData(Stars, out var next);
        var requiredStars = Math.Max(next?.NeedStarCnt ?? 0, Stars);
        ImgAchi.Sprite = AchievementIcons.IconOf(Feats.GetStageData(Stars));
        TxtAchiStarCnt.Text = Texts.Get("Card_Stars", Stars);
        TxtPro.Text = $"{Stars}/{requiredStars}";
        SliPro.Value = requiredStars == 0 ? 1 : (float)Stars / requiredStars;
    }

    private void ShowSteps()
    {
        DanChosen.SetActive(!_showsFeats);
        FeatsChosen.SetActive(_showsFeats);
        Steps.Fill(_showsFeats ? FeatSteps() : DanSteps(), (HonourStep row, Honour step) => row.Show(step));
    }

    private static IEnumerable<Honour> DanSteps() => Dans.DanDatas.Select(dan => new Honour(
        IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv), dan.BaseData.Name, dan.DanLv <= Info.DanLv, dan.DanLv == Info.DanLv));

    private static IEnumerable<Honour> FeatSteps() =>
        from stage in Feats.AllStageDatas
        let stars = stage.NeedStarCnt
        orderby stars
        select new Honour(AchievementIcons.IconOf(stage, small: true), $"{stars}", stars <= Stars, stage == Feats.GetStageData(Stars));

    [Control]
    private void OnClickDan()
    {
        _showsFeats = false;
        ShowSteps();
    }

    /// <summary>The player's own feats open on their own screen.</summary>
    [Control]
    private void OnClickAchievement()
    {
        if (UIHallPlayerInfo.IsOwn)
        {
            UIHallPlayerInfo.DestroyInstance();
            FunctionSkip.SkipTo(eFunSkipType.Achievement);
            return;
        }
        _showsFeats = true;
        ShowSteps();
    }
}
