namespace Skirmish.Client;

/// <summary>The passport: its level at the foot, and four pages.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassport")]
public sealed class UIHallBattlePassport : HallScreen<UIHallBattlePassport>, IPage
{
    private const int Awards = 0;

    public PageHost Pages;
    public Label TxtCurLv;
    public Slider SliLvPro;
    public Label TxtLvPro;
    public Countdown RemainTime;
    public IconFlight Flight;

    /// <summary>Where the medals fly to.</summary>
    public Image ImgMedal;

    private static BattlePassportMgr Mgr => BattlePassportMgr.Instance;

    public void Open(object arg) => SkipTo(((PageSpot)arg).Tab, ((PageSpot)arg).Item);

    /// <summary>Opens a page. On that of the awards, a level too.</summary>
    public void SkipTo(params object[] args)
    {
        if (args is [int page, .. var rest])
            Pages.Show(page, page == Awards && rest is [> 0 and int level, ..] ? (uint)level : null);
    }

    protected override void Initialize()
    {
        base.Initialize();
        this.Watch(RefreshBase, Mgr.BPMedalChgDlg, Mgr.DataChgDlg, Mgr.BPLvChgDlg, Mgr.TaskFinishDlg);
        this.Listen(Mgr.TaskFinishDlg, OnTaskFinish);
        RemainTime.Begin((Mgr.EndDate - SelfPlayerInfo.Instance.GetSvrDateTime()).TotalSeconds);
    }

    private void OnTaskFinish((uint Id, uint Medals) task)
    {
        var row = Pages.SceneNode.GetAllBelow<GoalRow>().FirstOrDefault(row =>
            row is UIBattlePassportTaskItem { Data: { } data } && data.Id == task.Id
            || row is UIBattlePassportWeakTaskItem { Data: { } ofWeek } && ofWeek.Id == task.Id);
        if (row != null && task.Medals > 0)
            StartRoutine(Flight.Fly(ImgMedal.Sprite, Flight.Most, row.SceneNode.Position, ImgMedal.SceneNode));
    }

    private void RefreshBase()
    {
        TxtCurLv.Text = $"{Mgr.CurLv}";
        var need = Mgr.IsMaxBPLv ? 0 : Mgr.CurShowData?.UpgradeNeedMedal ?? 0;
        SliLvPro.Value = need == 0 ? 1 : (float)Mgr.CurMedalCnt / need;
        TxtLvPro.Text = need == 0 ? Texts.Get("BP_Max") : $"{Mgr.CurMedalCnt}/{need}";
    }
}
