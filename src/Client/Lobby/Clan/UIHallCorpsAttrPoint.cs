namespace Skirmish.Client;

/// <summary>The attributes of the clan, which give its members bonuses in battle. Officers can distribute points.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsAttrPoint")]
public sealed class UIHallCorpsAttrPoint : Component
{
    public Label LeftPoints;
    public UICorpsAttrPointItem[] AttrItems;
    public Label TxtResetConsume;
    public Button BtnReset, BtnSave;

    private uint[] _curAttrs = [];

    private static CorpsManager Clan => CorpsManager.Instance;
    private static uint ResetPrice => Util.GetCurFee(Tables.CommonCfgInfo.ResetCorpsAttrConsumes, Msg.ITEMTYPE.Diamond);

    private long Spent => AttrItems.Sum(item => item.OldPoints);
    private long Planned => AttrItems.Sum(item => item.AddPoints);

    protected override void OnCreate()
    {
        for (var i = 0; i < AttrItems.Length; i++)
            AttrItems[i].Begin(i, RefreshAttrState);
        TxtResetConsume.Text = $"{ResetPrice}";
        this.Watch(Refresh, Clan.UpdateCallback);
    }

    private void Refresh()
    {
        if (Clan.SelfCorpsInfo is not { } corps)
            return;
        if (!_curAttrs.SequenceEqual(corps.Attrs))
        {
            // No animation for the initial values.
            foreach (var (item, points) in AttrItems.Zip(corps.Attrs))
                item.SetPoints(points, showGrowth: _curAttrs.Length > 0);
            _curAttrs = corps.Attrs;
        }
        RefreshAttrState();
    }

    private void RefreshAttrState()
    {
        var isOfficer = Clan.CheckPermission(Msg.CORPSPRIVILEGETYPE.Attr);
        var (level, total) = (Clan.SelfCorpsInfo?.Lvl ?? 0, Clan.SelfCorpsInfo?.AttrPointsCnt ?? 0);
        if (Spent + Planned > total)
            Array.ForEach(AttrItems, item => item.AddPoints = 0);
        foreach (var item in AttrItems)
            item.ShowButtons(isOfficer, hasMore: Spent + Planned < total);
        LeftPoints.Text = Texts.Get("Corps_PointsLeft", Math.Max(0, total - Spent - Planned), total, level);
        BtnReset.SceneNode.SetActive(isOfficer);
        BtnSave.SceneNode.SetActive(isOfficer);
        BtnReset.Interactable = Spent > 0;
        BtnSave.Interactable = Planned > 0;
    }

    [Control]
    private void OnClickSave()
    {
        if (Planned == 0)
            UIPopupTips.ShowLocalized("Corps_AttrNoPointToAdd");
        else
            Clan.ReqAddAttrPoint([.. AttrItems.Select(item => item.AddPoints)]);
    }

    [Control]
    private void OnClickReset()
    {
        if (Spent == 0)
        {
            UIPopupTips.ShowLocalized("Corps_AttrNoNeedToReset");
            return;
        }
        UIPopupDialog.Confirm(
            Texts.Get("Corps_ConfirmResetAttr_Title"),
            Texts.Get("Corps_ConfirmResetAttr_Content", ResetPrice), Reset);
    }

    private static void Reset()
    {
        if (Payment.IsCovered(Tables.CommonCfgInfo.ResetCorpsAttrConsumes))
            Clan.ReqResetAttrPoint();
    }
}
