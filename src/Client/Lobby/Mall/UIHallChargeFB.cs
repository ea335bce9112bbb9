namespace Skirmish.Client;

/// <summary>The bonus for the next payment, which the player chooses from a list.</summary>
[ResourceConfig("UI/Popup/UIHallChargeFB")]
public sealed class UIHallChargeFB : UIMenu<UIHallChargeFB>
{
    // Height of the button below the list. If the button is hidden, the popup shrinks by this height.
    private const float ButtonHeight = 72;

    public Label TxtTitle;
    public Label TxtFRmb;
    public RowList Items;
    public SceneNode Sheet;
    public Button ObjSkip;

    private float _height;

    private static ShopMgr Shop => ShopMgr.Instance;

    protected override void Initialize()
    {
        _height = Sheet.Rectangle!.SizeDelta.Y;
        this.Watch(Refresh, Shop.ChargeFBDlg);
    }

    private void Refresh()
    {
        if (Shop.GetCurChargeFBData() is not { } row)
        {
            Close();
            return;
        }
        TxtTitle.Text = Texts.Get($"CFB_Title_{Math.Min(row.Id, 3)}");
        var price = Texts.Get("Mall_0", Util.GetPayShowPrice(row.Rmb));
        TxtFRmb.Text = Texts.Get(
            Shop.HasChargeFBAward ? "CFB_Choose" : row.EqualDiamond == 0 ? "CFB_From" : "CFB_FromWorth",
            price, Util.NumberToString(row.EqualDiamond));
        Items.Fill(row.ActivityAwards, (UIHallChargeFBItem item, Msg.ChargeActivityAward choice) => item.Init(choice));
        ObjSkip.SceneNode.SetActive(!Shop.HasChargeFBAward);
        Sheet.Rectangle!.SizeDelta = Sheet.Rectangle.SizeDelta with { Y = Shop.HasChargeFBAward ? _height - ButtonHeight : _height };
    }

    [Control]
    private void OnClickSkipToShop()
    {
        Close();
        UIHallMall.Go(eMallType.IAP);
    }
}
