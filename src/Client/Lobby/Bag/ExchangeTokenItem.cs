namespace Skirmish.Client;

/// <summary>An item that the player is missing for an exchange, with the price of one.</summary>
public sealed class ExchangeTokenItem : Component
{
    public UIAwardItem Token;
    public PriceLabel Price;

    public void Init(Msg.Award token)
    {
        Token.InitAward(token);
        if (Tables.GetActivityProp((uint)token.Para[0])?.Consumes is [var price, ..])
            Price.Show(price);
    }
}
