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
        UsedItems.Fill(Enumerable.Range(0, BagDataMgr.MaxExpressionCnt), (UIBagExpressionUsedItem item, int place) =>
            item.Init(Bag.UsedExpressionIds.ElementAtOrDefault(place), OnClickUsedItem, _bUsing));
        BtnUse.SceneNode.SetActive(_selected != null);
        if (_selected is not { } goods)
            return;

        var stands = goods.Type is Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin && RoleNode.Show(Item.Of(goods.ToAward()));
        RoleNode.SceneNode.SetActive(stands);
        ImgIcon.SceneNode.SetActive(!stands);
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
            var left = ServerClock.Instance.GetSvrLeftTime(end);
            TxtTime.Text = Texts.Get("DiscountTicket_Des") + Util.TimeToString((uint)left, 2, bSimple: false);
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
            Wear([.. goods.Type == Msg.ITEMTYPE.Expression ? Bag.UsedExpressionIds.Where(id => id != goods.Id) : []]);
            return;
        }
        switch (goods.Type)
        {
            case Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard:
                UseCard(goods);
                break;
            case Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin:
                Wear([goods.Id]);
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
        var (lent, worth) = (Tables.GetExperienceCard(card.Id)!.TargetId, Tables.GetExperienceCard(card.Id)!.Awards);
        var isOwned = RoleDataMgr.Instance.HasRole(lent) || SkinDataMgr.Instance.GetSkinDataBySkinId(lent) is { IsRealOwn: true };
        if (isOwned && worth.FirstOrDefault() is { } instead)
        {
            UIPopupDialog.Confirm(
                card.Name, Texts.Get("UseGoods_Owned", Item.Of(instead).Count, AwardTips.NameOf(instead)), () => Bag.ReqUseExpCard(card.Id));
        }
        else if (card.Type == Msg.ITEMTYPE.SkinExperienceCard
            && RoleDataMgr.Instance.GetRoleDataById(SkinIds.RoleOf(lent)) is not { CanUse: true })
            UIPopupTips.ShowLocalized("UseGoods_NoRole");
        else
            Bag.ReqUseExpCard(card.Id);
    }

    /// <summary>Equips an emote. If all slots are taken, the player has to choose the one to replace.</summary>
    private void AddExpression(GoodsData expression)
    {
        if (Bag.HasFreeExpressionSpace)
        {
            Wear([.. Bag.UsedExpressionIds, expression.Id]);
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
            Wear([.. Bag.UsedExpressionIds.Select(id => id == expression ? chosen.Id : id)]);
        else if (Bag.GetShowData(eBagShowType.Expression).Find(goods => goods.Id == expression) is { } worn)
            OnSelectGoods(worn);
        RefreshGoods();
    }

    private void Wear(uint[] ids) => Bag.ReqUseTCE(ids, _selected!.Type, rsp =>
    {
        if (rsp == null)
            return;
        UIPopupTips.ShowLocalized("PT_Use_Success");
        AudioManager.Instance.PlaySound("AbRes/Audio/UI/ui_use_item");
    });
}
