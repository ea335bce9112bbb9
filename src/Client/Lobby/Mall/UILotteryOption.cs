namespace Skirmish.Client;

/// <summary>A button for one or several draws, with its price.</summary>
public sealed class UILotteryOption : Component
{
    public Label TxtCount;
    public Label TxtPrice;

    private Msg.LotteryConsume _option;
    private Action<Msg.LotteryConsume> _start;

    public void Show(Msg.LotteryConsume? option, Action<Msg.LotteryConsume> start)
    {
        SceneNode.SetActive(option != null);
        if (option == null)
            return;
        (_option, _start) = (option, start);
        TxtCount.Text = Texts.Get("Lottery_Draws", option.LotteryCount);
        TxtPrice.Text = option.Consumes is [var price, ..] ? $"{Item.Of(price).Count}" : "";
    }

    [Control]
    private void OnClick()
    {
        // An option without a price is not for sale.
        if (_option.Consumes.Count > 0)
            _start(_option);
    }
}
