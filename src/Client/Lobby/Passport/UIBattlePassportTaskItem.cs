namespace Skirmish.Client;

/// <summary>A passport task that can be replaced by another one.</summary>
[ResourceConfig("Widgets/UIBattlePassportTaskItem")]
public sealed class UIBattlePassportTaskItem : GoalRow
{
    public SceneNode ObjRefBtn;

    /// <summary>Played when the task has replaced another one.</summary>
    public ClipPlayer Appear;

    public BPTaskInfo? Data { get; private set; }

    public void Init(BPTaskInfo task, bool isNew)
    {
        Data = task;
        Show(task, task.BaseData.Awards);
        ShowBadge(task.BaseData.Icon);
        ObjRefBtn.SetActive(BattlePassportMgr.Instance.CanRefreshTask && !task.IsFinish);
        if (isNew)
            Appear.Replay();
    }

    protected override void ClaimAwards() => BattlePassportMgr.Instance.ReqGetBPTaskAward(Data!.Id);

    [Control] private void OnClickRefresh() => UIPopupRefreshBPTask.ShowRefresh(Data!.Id);
}
