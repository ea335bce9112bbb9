namespace Skirmish.Client;

/// <summary>Sells the items that the player is missing for an exchange.</summary>
[ResourceConfig("UI/Popup/UIHallExchange")]
public sealed class UIHallExchange : UIMenu<UIHallExchange>
{
    public RowList Items;
    public UIBuyButton Price;

    /// <param name="lacking">The missing items and their number.</param>
    public static void Show(IReadOnlyList<Msg.Award> lacking, uint groupId, uint exchangeId) =>
        ShowPopup().InitUI(lacking, groupId, exchangeId);

    private static int PriceOf(Item token) =>
        token.Count * (int)Util.GetCurFee(Tables.GetActivityProp((uint)token.Id)?.Consumes ?? [], Msg.ITEMTYPE.Diamond);

    private void InitUI(IReadOnlyList<Msg.Award> lacking, uint groupId, uint exchangeId)
    {
        Items.FillAwards(lacking);
        var tokens = lacking.Select(Item.Of).ToList();
        var cost = new Msg.Consume { Type = Msg.ITEMTYPE.Diamond, Para = { tokens.Sum(PriceOf) } };
        var wanted = tokens.Select(token => new Msg.Consume { Type = token.Type, Para = { token.Id, token.Count } });
        Price.Show(cost, _ => BagDataMgr.Instance.SendBuyExchangeActProp(groupId, exchangeId, wanted, rsp =>
        {
            if (rsp != null && this)
                Close();
        }));
    }
}
