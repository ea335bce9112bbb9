namespace Skirmish.Client;

/// <summary>A price without a button.</summary>
public sealed class PriceLabel : Component
{
    public Image ImgToken;
    public Label TxtValue;

    public void Show(Msg.Consume price)
    {
        ImgToken.Sprite = IconSpriteManager.Get(IconSpriteType.Token, (uint)price.Type);
        TxtValue.Text = Util.NumberToString(Util.GetFee(price, out _));
        TxtValue.Color = AwardConsumeHandler.CheckCanConsume(price, showTips: false) ? Theme.Ink : Theme.Cherry;
    }
}
