namespace Skirmish.Client;

/// <summary>An offer of an activity to exchange items for others, a limited number of times.</summary>
public sealed class ActExchanageItem : Component
{
    public Label TxtDes;
    public Label TxtCount;
    public RowList Costs;
    public RowList Awards;
    public Button BtnGet;

    /// <summary>Covers the button while it is disabled. Pressing it shows the reason.</summary>
    public SceneNode ObjWhy;

    private ActivityData? _activity;
    private ActivityTaskData? _task;
    private Msg.ExchangeItem? _offer;

    public void Init(ActivityData activity, ActivityTaskData task)
    {
        _activity = activity;
        _task = task;
        _offer = ActivityData.ExchangeOf(task.BaseData);
        SceneNode.SetActive(_offer != null);
        if (_offer == null)
            return;
        TxtDes.Text = _offer.ItemDesc;
        TxtCount.Text = Texts.Get("ActNotice_Tags_ExchangeCount", task.ExchangeCount, _offer.LimitedCount);
        Costs.Fill(_offer.Conds, (ExchangeCostItem item, Msg.Consume cost) => item.Init(cost));
        Awards.FillAwards(_offer.Awards);
        BtnGet.Interactable = activity.IsActive && !task.IsUsedUp;
        ObjWhy.SetActive(!BtnGet.Interactable);
    }

    [Control]
    private void OnClickGet()
    {
        if (_activity!.IsUnreached)
            UIPopupTips.ShowLocalized("ActNotice_Tips_IsUnreached");
        else if (_activity.IsExpired)
            UIPopupTips.ShowLocalized("ActNotice_Tips_IsOverdue");
        else if (_task!.IsUsedUp)
            UIPopupTips.ShowLocalized("ExchangeNotCount");
        else if (GetMissingItems() is var missingItems && missingItems.Count > 0 && missingItems.TrueForAll(IsSold))
            UIHallExchange.Show(missingItems, _activity.Id, _task.ID);
        else if (Payment.IsCovered(_offer!.Conds))
            ActivityMgr.Instance.ReqGetAward(_activity.Id, _task.ID);
    }

    private static bool IsSold(Msg.Award token) =>
        token.Type == Msg.ITEMTYPE.ActivityProp && Tables.GetActivityProp((uint)token.Para[0])?.Consumes.Count > 0;

    private List<Msg.Award> GetMissingItems() =>
    [
        .. from item in _offer!.Conds.Select(Item.Of)
           let missing = item.Count - ItemStorage.CountOf(item)
           where missing > 0
           select new Msg.Award { Type = item.Type, Para = { item.Id, (int)missing } },
    ];
}
