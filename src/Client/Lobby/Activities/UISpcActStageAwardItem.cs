namespace Skirmish.Client;

/// <summary>The award for a number of completed tasks. Several awards are shown as a parcel.</summary>
public sealed class UISpcActStageAwardItem : Component
{
    public UIAwardItem AwdItem;
    public Label TxtSocre;
    public SceneNode ObjGot;
    public SceneNode ObjGet;

    private ActivityData? _data;

    private IReadOnlyList<Msg.Award> Awards => _data?.Tasks[0].BaseData?.Awards ?? [];

    public void Init(ActivityData data)
    {
        _data = data;
        var task = data.Tasks[0];
        if (Awards is [var award, ..])
            AwdItem.InitAward(award, OnClickAward);
        if (Awards.Count > 1)
        {
            AwdItem.Icon.Sprite = IconSpriteManager.Get(IconSpriteType.Goods, "0");
            UIUtility.SetText(AwdItem.CntTxt, "");
        }
        TxtSocre.Text = $"{task.TargetProg / task.Unit}";
        ObjGet.SetActive(task.State == eActTaskState.CanGet);
        ObjGot.SetActive(task.State == eActTaskState.IsGot);
    }

    private void OnClickAward(UIAwardItem item, Msg.Award award)
    {
        if (_data!.Tasks[0].State == eActTaskState.CanGet)
            ActivityMgr.Instance.ReqGetAward(_data.Id, _data.Tasks[0].ID);
        else if (Awards.Count > 1)
            UIPopupGift.Show(Awards);
        else
            item.Explain();
    }
}
