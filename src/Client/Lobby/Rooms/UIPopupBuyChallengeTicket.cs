/*
 * Offers a fixed number of tickets with one button for each configured price. A press sends the
 * purchase request for the chosen item type and closes the popup at once.
 */
namespace Skirmish.Client;

/// <summary>Sells lantern tickets, the price of battles in challenge modes.</summary>
[ResourceConfig("UI/Hall/UIPopupBuyChallengeTicket")]
public sealed class UIPopupBuyChallengeTicket : UIMenu<UIPopupBuyChallengeTicket>
{
    public Label BuyCnt;
    public RowList BuyBtns;

    protected override void Initialize()
    {
        var common = Tables.CommonCfgInfo;
        BuyCnt.Text = $"+ {common.BuyTicketCount}";
        BuyBtns.Fill(common.BuyTicketConsumes, (UIBuyButton button, Msg.Consume price) => button.Show(price, Buy));
    }

    private void Buy(Msg.ITEMTYPE type)
    {
        SelfPlayerInfo.Instance.ReqBuyTicket(type);
        Close();
    }
}
