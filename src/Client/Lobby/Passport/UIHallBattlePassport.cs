using System.Collections;

namespace Skirmish.Client;

/// <summary>The passport screen, with four pages and a progress bar.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassport")]
public sealed class UIHallBattlePassport : HallScreen<UIHallBattlePassport>, IPage
{
    private const int AwardsPage = 0;

    public PageHost Pages;
    public PassportBar Bar;
    public Countdown RemainTime;
    public IconFlight Flight;

    /// <summary>Target of the flying medals.</summary>
    public Image ImgMedal;

    // The number of running medal animations.
    private int _flights;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    /// <summary>Opens the awards of a level from anywhere.</summary>
    public static void Go(uint level) => HallState.Go(HallBattlePassportState.Name, new PageTarget(AwardsPage, (int)level));

    public void Open(object arg) => SkipTo(((PageTarget)arg).Tab, ((PageTarget)arg).Item);

    /// <summary>Opens a page. The awards page also accepts a level to scroll to.</summary>
    public void SkipTo(params object[] args)
    {
        if (args is [int page, .. var rest])
            Pages.Show(page, page == AwardsPage && rest is [> 0 and int level, ..] ? (uint)level : null);
    }

    protected override void Initialize()
    {
        this.Watch(RefreshBase, Passport.BPMedalChgDlg, Passport.DataChgDlg, Passport.BPLvChgDlg);
        this.Listen(Passport.TaskFinishDlg, OnTaskFinish);
        RemainTime.Ended.Add(_ => RefreshBase());
    }

    private void OnTaskFinish((uint Id, uint Medals) task)
    {
        var row = Pages.SceneNode.GetAllBelow<GoalRow>().FirstOrDefault(row =>
            row is UIBattlePassportTaskItem { Data: { } data } && data.Id == task.Id
            || row is UIBattlePassportWeakTaskItem { Data: { } weekly } && weekly.Id == task.Id);
        if (row == null || task.Medals == 0)
            return;
        _flights++;
        UIPopupManager.Instance.WaitAllPopupClose(this, ShowMedalFly(row.SceneNode.Position));
    }

    private IEnumerator ShowMedalFly(Vector3 startPos)
    {
        yield return Flight.Fly(ImgMedal.Sprite, Flight.MaxIcons, startPos, ImgMedal.SceneNode);
        yield return Bar.AnimateToCurrent();
        _flights--;
    }

    private void RefreshBase()
    {
        RemainTime.Begin((Passport.EndDate - ServerClock.Instance.GetSvrDateTime()).TotalSeconds);
        if (_flights == 0)
            Bar.ShowNow();
    }
}

public sealed class HallBattlePassportState : HallScreenState<HallBattlePassportState, UIHallBattlePassport>;
