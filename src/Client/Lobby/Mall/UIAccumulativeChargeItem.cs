namespace Skirmish.Client;

/// <summary>A VIP level with what it brings once.</summary>
public sealed class UIAccumulativeChargeItem : Component
{
    public Label TxtLevel;
    public Label TxtNeed;
    public RowList Awards;
    public Button BtnGet;
    public SceneNode ObjGot;

    private ActivityTaskData _task;
    private uint _group;

    public void Init(Msg.VipData level, ActivityTaskData task)
    {
        (_task, _group) = (task, level.ActivityGroup);
        TxtLevel.Text = $"VIP {level.Level}";
        TxtNeed.Text = Texts.Get("Mall_0", task.TargetProg / task.Unit);
        Awards.Fill(task.BaseData?.Awards ?? [], (UIAwardItem item, Msg.Award award) => item.InitAward(award));
        BtnGet.SceneNode.SetActive(task.State == eActTaskState.CanGet);
        ObjGot.SetActive(task.State == eActTaskState.IsGot);
    }

    [Control]
    private void OnClickGet() => ActivityMgr.Instance.ReqGetAward(_group, _task.ID);
}
