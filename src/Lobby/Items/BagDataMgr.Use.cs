namespace Skirmish.Lobby;

/// <content>What the player does with his things.</content>
public sealed partial class BagDataMgr
{
    /// <summary>So many expressions fit around a fighter.</summary>
    public const int MaxExpressionCnt = 8;

    /// <summary>A trial began, with a card that held nothing else.</summary>
    public readonly Signal<Msg.ExperienceCardData> UseExpCardDlg = new();

    /// <summary>What battles offer, in this order.</summary>
    public List<uint> UsedExpressionIds { get; private set; } = [];

    public bool HasFreeExpressionSpace => UsedExpressionIds.Count < MaxExpressionCnt;

    /// <summary>Plays a fighter or wears an outfit for some days.</summary>
    public void ReqUseExpCard(uint id) => Server.AskAndWait(new Msg.CSReqUseExperienceCard { Id = id });

    /// <param name="ids">All expressions that he wants around him; of pillows and moths the one.</param>
    public void ReqUseTCE(IEnumerable<uint> ids, Msg.ITEMTYPE tp, Action<Msg.CSRspDressExpression?>? callback = null) =>
        Server.AskAndWait(new Msg.CSReqDressExpression { Type = tp, IdList = { ids } }, callback);

    /// <summary>Buys what is missing for an exchange of a festival.</summary>
    /// <param name="listItem">Tokens and how many.</param>
    public void SendBuyExchangeActProp(
        uint groupId, uint activityId, IEnumerable<Msg.Consume> listItem, Action<Msg.CSRspBuyActProp?>? callback = null) =>
        Server.AskAndWait(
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
            RoleDataMgr.Instance.Lend(card.TargetId, rsp.EndTime);
        else
            SkinDataMgr.Instance.Lend(card.TargetId, rsp.EndTime);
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
        if (type == Msg.ITEMTYPE.Expression)
            UsedExpressionIds = [.. ids];

        // Nobody sleeps on two pillows.
        var used = type == Msg.ITEMTYPE.Expression ? ids : ids.TakeLast(1);
        foreach (var goods in _goods.Values.Where(goods => goods.Type == type))
            goods.Used = used.Contains(goods.Id);
    }
}
