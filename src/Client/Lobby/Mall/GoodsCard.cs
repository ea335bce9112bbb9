namespace Skirmish.Client;

/// <summary>An item for sale in the shop, with its price. Pressing the card opens the purchase popup.</summary>
public sealed class GoodsCard : Component
{
    public Image Picture;
    public Label TxtName;
    public Label TxtNote;
    public Countdown TimeLeft;
    public Image Border;

    /// <summary>The discount badge.</summary>
    public SceneNode ObjDis;
    public Label TxtDis;
    public SceneNode ObjNew;

    public RowList Prices;
    public Label TxtTag;

    // The price tag has no room for more.
    private const int MaxPrices = 2;

    private ShelfItem? _item;

    public void Show(ShelfItem item)
    {
        _item = item;
        var isPriced = item.Tag == "";
        Picture.Sprite = item.Picture;
        TxtName.Text = item.Name;
        TxtNote.Text = item.Note;
        item.Rarity.Frame(Border);
        ObjNew.SetActive(item.IsNew && isPriced);
        ObjDis.SetActive(item.Discount < 1 && isPriced);
        TxtDis.Text = Localization.GetDiscountText(item.Discount, br: false, 0);
        TimeLeft.Show(item.Remain);
        TxtTag.Text = item.Tag;
        Prices.SceneNode.SetActive(isPriced);
        Prices.Fill(isPriced ? item.Prices.Take(MaxPrices) : [], (PriceLabel label, Msg.Consume price) => label.Show(price));
    }

    [Control]
    private void OnClick() => _item?.Press();
}
