namespace Skirmish.Client;

/// <summary>An item that an exchange costs, and how many of it the player has.</summary>
public sealed class ExchangeCostItem : Component
{
    public UIAwardItem Item;
    public Label TxtHas;

    public void Init(Msg.Consume cost)
    {
        var need = Skirmish.Content.Item.Of(cost);
        var has = ItemStorage.CountOf(need);
        Item.InitAward(new() { Type = cost.Type, Para = { cost.Para } });
        TxtHas.Text = $"{Math.Min(has, 999)}/{need.Count}";
        TxtHas.Color = has >= need.Count ? Theme.Moss : Theme.Cherry;
    }
}
