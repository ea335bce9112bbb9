namespace Skirmish.Client;

/// <summary>A weekly passport task, for owners of the golden passport.</summary>
[ResourceConfig("Widgets/UIBattlePassportWeakTaskItem")]
public sealed class UIBattlePassportWeakTaskItem : GoalRow
{
    public Label TxtWeak;
    public SceneNode ObjLock;
    public Countdown Unlock;

    public BPTaskInfo? Data { get; private set; }

    public void Init(BPTaskInfo task)
    {
        Data = task;
        var secondsUntilUnlock = (task.UnlockDate - ServerClock.Instance.GetSvrDateTime()).TotalSeconds;
        var isOpen = BattlePassportMgr.Instance.IsHonour && secondsUntilUnlock <= 0;
        Show(task.Des, task.Process, task.ProcessText, task.BaseData.Awards, task.CanGot, task.IsGot, isOpen ? task.Cond : null);
        TxtWeak.Text = Texts.Get("BP_18", task.BaseData.Index);
        Claim.SceneNode.SetActive(isOpen && !BtnGo.SceneNode.ActiveSelf);
        ObjLock.SetActive(!isOpen);
        Unlock.Show(BattlePassportMgr.Instance.IsHonour ? secondsUntilUnlock : 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Unlock.Ended.Add(_ => Init(Data!));
    }

    protected override void ClaimAwards() => BattlePassportMgr.Instance.ReqGetBPTaskAward(Data!.Id);
}
