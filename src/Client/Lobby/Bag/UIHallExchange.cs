namespace Skirmish.Client;

/// <summary>Sells the items that the player is missing for an exchange.</summary>
[ResourceConfig("UI/Popup/UIHallExchange")]
public sealed class UIHallExchange : UIMenu<UIHallExchange>
{
    public RowList Items;
    public UIBuyButton Price;

    /// <param name="missingItems">The missing items and their number.</param>
    public static void Show(IReadOnlyList<Msg.Award> missingItems, uint groupId, uint exchangeId) =>
        ShowPopup().InitUI(missingItems, groupId, exchangeId);

    private static int PriceOf(Item token) =>
        token.Count * (int)Util.GetCurFee(Tables.GetActivityProp((uint)token.Id)?.Consumes ?? [], Msg.ITEMTYPE.Diamond);

    private void InitUI(IReadOnlyList<Msg.Award> missingItems, uint groupId, uint exchangeId)
    {
        Items.Fill(missingItems, (ExchangeTokenItem row, Msg.Award token) => row.Init(token));
        var tokens = missingItems.Select(Item.Of).ToList();
        var cost = new Msg.Consume { Type = Msg.ITEMTYPE.Diamond, Para = { tokens.Sum(PriceOf) } };
        var purchases = tokens.Select(token => new Msg.Consume { Type = token.Type, Para = { token.Id, token.Count } });
        Price.Show(cost, _ => BagDataMgr.Instance.SendBuyExchangeActProp(groupId, exchangeId, purchases, rsp =>
        {
            if (rsp != null && this)
                Close();
        }));
    }
}
