namespace Skirmish.Client;

/// <summary>An award for a number of completed tasks.</summary>
public sealed class UISpcActStageAwardItem : Component
{
    public UIAwardItem AwdItem;
    public Label TxtSocre;
    public SceneNode ObjGot;
    public SceneNode ObjGet;

    private ActivityData? _data;

    public void Init(ActivityData data)
    {
        _data = data;
        var task = data.Tasks[0];
        if (task.BaseData?.Awards is [var award, ..])
            AwdItem.InitAward(award, OnClickAward);
        TxtSocre.Text = $"{task.TargetProg / task.Unit}";
        ObjGet.SetActive(task.State == eActTaskState.CanGet);
        ObjGot.SetActive(task.State == eActTaskState.IsGot);
    }

    private void OnClickAward(UIAwardItem item, Msg.Award award)
    {
        if (_data!.Tasks[0].State == eActTaskState.CanGet)
            ActivityMgr.Instance.ReqGetAward(_data.Id, _data.Tasks[0].ID);
        else
            UIPopupTips.ShowItem(item.Icon.SceneNode, award);
    }
}
