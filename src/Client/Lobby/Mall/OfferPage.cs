namespace Skirmish.Client;

/// <summary>A page of the shop: shelves with offers, chosen by the tabs above them.</summary>
public abstract class OfferPage : Component, IPage
{
    // So few have the shelf to themselves, and are shown larger.
    private const int Few = 3;
    private const float Large = 1.36f;

    public TabButtonGroup Tabs;
    public ScrollView Scroll;
    public RowList Cards;
    public SceneNode Nothing;

    /// <summary>A sentence about these offers.</summary>
    public Label TxtPrompt;

    private Grid _shelf;
    private Vector2 _cell;

    /// <summary>Everything that can change what is offered.</summary>
    protected virtual Signal[] Changes =>
    [
        ShopMgr.Instance.MallDataChgDlg, RoleDataMgr.Instance.RoleListChangeDelg, SkinDataMgr.Instance.skinDataChangeDlg,
        GoodsBuyData.SDataChgDlg, SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money).ValueChangeDelg,
        SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Diamond).ValueChangeDelg,
    ];

    void IPage.Open(object arg) => OnTab((int)arg);

    protected abstract IEnumerable<ShelfItem> GoodsOf(int tab);

    protected virtual string PromptOf(int tab) => "";

    protected override void OnCreate()
    {
        _shelf = Cards.SceneNode.Get<Grid>()!;
        _cell = _shelf.Cell;
        Tabs.TabClickEvent.Add(OnTab);
        this.Watch(RefreshContent, Changes);
    }

    protected virtual void RefreshContent()
    {
        var goods = GoodsOf(Tabs.CurIndex).ToList();
        _shelf.Cell = goods.Count <= Few ? _cell * Large : _cell;
        Cards.Fill(goods, (GoodsCard card, ShelfItem item) => card.Show(item));
        Nothing.SetActive(goods.Count == 0);
        TxtPrompt.Text = PromptOf(Tabs.CurIndex);
    }

    /// <summary>What the player can have comes first, bargains above all; later numbers are newer.</summary>
    protected static IEnumerable<TGoods> Sort<TGoods>(IEnumerable<TGoods> goods, Func<TGoods, bool> isOwned, Func<TGoods, uint> id)
        where TGoods : GoodsBuyData =>
        goods.Where(one => isOwned(one) || one.CanShow())
            .OrderBy(isOwned).ThenByDescending(one => one.IsBuyDiscount).ThenByDescending(id);

    private void OnTab(int idx)
    {
        Tabs.CurIndex = idx;
        RefreshContent();
        Scroll.Offset = Vector2.Zero;
        Scroll.Velocity = Vector2.Zero;
    }
}
