namespace Skirmish.Client;

/// <summary>The overview: the player's number of stars, and the awards for them.</summary>
[ResourceConfig("UI/Hall/Achievement/UIHallAchievementOV")]
public sealed class UIHallAchievementOV : PrefabInstance<UIHallAchievementOV>
{
    public Image ImgIcon;
    public Label TxtStarCnt;
    public Slider SliPro;
    public Label TxtPro;
    public RowList Stages;

    private static AchievementMgr Feats => AchievementMgr.Instance;

    protected override void OnAwake() => this.Watch(Refresh, Feats.DataChangeDlg);

    private void Refresh()
    {
        var (stars, current) = (Feats.CurStarCnt, Feats.GetCurNextStageData(out var next));
        ImgIcon.Sprite = AchievementIcons.IconOf(current);
        TxtStarCnt.Text = $"{stars}";
        SliPro.Value = next is { NeedStarCnt: > 0 and var need } ? Math.Min(1, (float)stars / need) : 1;
        TxtPro.Text = $"{stars}/{next?.NeedStarCnt ?? stars}";
        Stages.Fill(
            Feats.AllStageDatas.OrderBy(stage => stage.State).ThenBy(stage => stage.NeedStarCnt),
            (UIAchievementStageItem row, AchievementStageData stage) => row.Init(stage));
    }
}
