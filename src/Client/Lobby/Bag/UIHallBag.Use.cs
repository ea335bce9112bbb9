namespace Skirmish.Client;

/// <content>The details of the selected item, and its actions.</content>
public sealed partial class UIHallBag
{
    private const float RefreshInterval = 0.5f;

    public SceneNode ObjDes;
    public SceneNode TxtDesEmpty;
    public Image ImgIcon;
    public PreviewSlot RoleNode;
    public Label TxtName;
    public Label TxtType;
    public Label TxtDes;

    /// <summary>The remaining time.</summary>
    public Label TxtTime;
    public Button BtnUse;
    public Label TxtUse;

    /// <summary>The slots for emotes that can be used in battles.</summary>
    public SceneNode ObjExpression;
    public RowList UsedItems;

    private bool _bUsing;

    private void RefreshGoods()
    {
        ObjDes.SetActive(_selected != null);
        TxtDesEmpty.SetActive(_selected == null);
        ObjExpression.SetActive(Pages[Page] == eBagShowType.Expression);
        UsedItems.Fill(Enumerable.Range(0, BagDataMgr.MaxExpressionCnt), (UIBagExpressionUsedItem item, int slot) =>
            item.Init(Bag.UsedExpressionIds.ElementAtOrDefault(slot), OnClickUsedItem, _bUsing));
        BtnUse.SceneNode.SetActive(_selected != null);
        if (_selected is not { } goods)
            return;

        var hasPreview = goods.Type is Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin && RoleNode.Show(Item.Of(goods.ToAward()));
        RoleNode.SceneNode.SetActive(hasPreview);
        ImgIcon.SceneNode.SetActive(!hasPreview);
        ImgIcon.Sprite = AwardIcons.IconOf(goods.ToAward());
        (TxtName.Text, TxtDes.Text) = (goods.Name, goods.Des);
        TxtType.Text = Texts.Get($"ItemName_{(int)goods.Type}");
        TxtUse.Text = Texts.Get(_bUsing ? "Bag_Which" : goods.Used ? "Common_Putoff" : "PT_Use");
        RefreshTime();
    }

    private void RefreshTime()
    {
        if (_selected is { IsExpired: true })
            RefreshItems();
        else if (_selected is GoodsCoupon { FailureTime: > 0 and var end })
        {
            var remaining = ServerClock.Instance.GetSvrLeftTime(end);
            TxtTime.Text = Texts.Get("DiscountTicket_Des") + Util.TimeToString((uint)remaining, 2, bSimple: false);
        }
        else
            TxtTime.Text = _selected is { Used: true } ? Texts.Get("Bag_Worn") : "";
    }

    [Control]
    private void OnClickUse()
    {
        if (_selected is not { } goods)
            return;
        if (goods.Used)
        {
            Equip([.. goods.Type == Msg.ITEMTYPE.Expression ? Bag.UsedExpressionIds.Where(id => id != goods.Id) : []]);
            return;
        }
        switch (goods.Type)
        {
            case Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard:
                UseCard(goods);
                break;
            case Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin:
                Equip([goods.Id]);
                break;
            case Msg.ITEMTYPE.Expression:
                AddExpression(goods);
                break;
            case Msg.ITEMTYPE.DiscountTicket:
                UIHallMall.Go(((GoodsCoupon)goods).DiscountTicketType);
                break;
            default:
                GoToExchange();
                break;
        }
    }

    /// <summary>Opens the exchange for activity items, if it is active.</summary>
    private static void GoToExchange()
    {
        var exchange = ActivityMgr.Instance.GetActivityByTypeByTab(Msg.ACTIVITYTYPE.Common, (int)ActivityTab.Exchange);
        if (exchange is not { IsUnreached: false })
            UIPopupTips.ShowLocalized("ActNotice_Tips_IsUnreached");
        else if (exchange.IsExpired)
            UIPopupTips.ShowLocalized("ActNotice_Tips_IsOverdue");
        else
            UIHallActNotice.Show((int)ActivityTab.Exchange);
    }

    /// <summary>
    /// Uses a trial card. Asks first if the player already owns the item, and refuses outfits for fighters that the player cannot use.
    /// </summary>
    private static void UseCard(GoodsData card)
    {
        var (targetId, refunds) = (Tables.GetExperienceCard(card.Id)!.TargetId, Tables.GetExperienceCard(card.Id)!.Awards);
        var isOwned = RoleDataMgr.Instance.HasRole(targetId) || SkinDataMgr.Instance.GetSkinDataBySkinId(targetId) is { IsRealOwn: true };
        if (isOwned && refunds.FirstOrDefault() is { } refund)
        {
            UIPopupDialog.Confirm(
                card.Name, Texts.Get("UseGoods_Owned", Item.Of(refund).Count, AwardTips.NameOf(refund)), () => Bag.ReqUseExpCard(card.Id));
        }
        else if (card.Type == Msg.ITEMTYPE.SkinExperienceCard
            && RoleDataMgr.Instance.GetRoleDataById(SkinIds.RoleOf(targetId)) is not { CanUse: true })
            UIPopupTips.ShowLocalized("UseGoods_NoRole");
        else
            Bag.ReqUseExpCard(card.Id);
    }

    /// <summary>Equips an emote. If all slots are taken, the player has to choose the one to replace.</summary>
    private void AddExpression(GoodsData expression)
    {
        if (Bag.HasFreeExpressionSpace)
        {
            Equip([.. Bag.UsedExpressionIds, expression.Id]);
            return;
        }
        _bUsing = true;
        RefreshGoods();
    }

    /// <summary>Puts the selected emote into this slot, or selects the emote that is in it.</summary>
    /// <param name="expression">0 for a free slot.</param>
    private void OnClickUsedItem(uint expression)
    {
        var isReplaced = _bUsing;
        _bUsing = false;
        if (expression == 0 && _selected is { Used: false })
            OnClickUse();
        else if (isReplaced && _selected is { Type: Msg.ITEMTYPE.Expression, Used: false } chosen)
            Equip([.. Bag.UsedExpressionIds.Select(id => id == expression ? chosen.Id : id)]);
        else if (Bag.GetShowData(eBagShowType.Expression).Find(goods => goods.Id == expression) is { } equipped)
            OnSelectGoods(equipped);
        RefreshGoods();
    }

    private void Equip(uint[] ids) => Bag.ReqUseTCE(ids, _selected!.Type, UIShowQuickUse.Confirm);
}
