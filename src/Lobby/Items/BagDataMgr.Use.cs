namespace Skirmish.Lobby;

/// <content>Using and equipping items.</content>
public sealed partial class BagDataMgr
{
    /// <summary>Number of emotes that can be equipped for battles.</summary>
    public const int MaxExpressionCnt = 8;

    /// <summary>Raised when a trial card was used, unless the server also granted awards.</summary>
    public readonly Signal<Msg.ExperienceCardData> UseExpCardDlg = new();

    /// <summary>IDs of the equipped emotes, in the order of their slots.</summary>
    public List<uint> UsedExpressionIds { get; private set; } = [];

    public bool HasFreeExpressionSpace => UsedExpressionIds.Count < MaxExpressionCnt;

    /// <summary>Uses a trial card, which lends a fighter or an outfit for some days.</summary>
    public void ReqUseExpCard(uint id) => Server.RequestAndWait(new Msg.CSReqUseExperienceCard { Id = id });

    /// <summary>Equips emotes, a pillow or a moth.</summary>
    /// <param name="ids">All emotes to equip; for pillows and moths only one.</param>
    public void ReqUseTCE(IEnumerable<uint> ids, Msg.ITEMTYPE tp, Action<Msg.CSRspDressExpression?>? callback = null) =>
        Server.RequestAndWait(new Msg.CSReqDressExpression { Type = tp, IdList = { ids } }, callback);

    /// <summary>Buys the missing tokens for an exchange in an activity.</summary>
    /// <param name="listItem">The types and numbers of the tokens.</param>
    public void SendBuyExchangeActProp(
        uint groupId, uint activityId, IEnumerable<Msg.Consume> listItem, Action<Msg.CSRspBuyActProp?>? callback = null) =>
        Server.RequestAndWait(
            new Msg.CSReqBuyActProp
            {
                ActGroupId = groupId, ActivityId = activityId, ConsumeType = Msg.ITEMTYPE.Diamond, Props = { listItem },
            },
            callback);

    [OnMessage]
    private void RspUseExpCard(Msg.CSRspUseExperienceCard rsp)
    {
        if (Tables.GetExperienceCard(rsp.Id) is not { } card)
            return;
        AddGoodsData(new(card.Type, (int)card.Id, -1));
        if (card.Type == Msg.ITEMTYPE.RoleExperienceCard)
            RoleDataMgr.Instance.StartTrial(card.TargetId, rsp.EndTime);
        else
            SkinDataMgr.Instance.StartTrial(card.TargetId, rsp.EndTime);
        if (rsp.Awards.Count == 0)
            UseExpCardDlg.Raise(card);
    }

    [OnMessage]
    private void RspUseTCE(Msg.CSRspDressExpression rsp)
    {
        SetTCEUsed(rsp.Type, rsp.IdList);
        DataChangeDlg.Raise();
    }

    private void SetTCEUsed(Msg.ITEMTYPE type, IReadOnlyCollection<uint> ids)
    {
        var owned = ids.Where(id => HasTCE(id, type)).ToList();
        if (type == Msg.ITEMTYPE.Expression)
            UsedExpressionIds = owned;
        else if (owned.Count == 0 && ids.Count > 0)
            return;

        // Only one pillow or moth can be equipped.
        var used = type == Msg.ITEMTYPE.Expression ? owned : owned.TakeLast(1);
        foreach (var goods in _goods.Values.Where(goods => goods.Type == type))
            goods.Used = used.Contains(goods.Id);
    }
}
