namespace Skirmish.Client;

/// <summary>A page of the shop with item cards, filtered by tabs.</summary>
public abstract class OfferPage : Component, IPage
{
    // Up to this many cards are enlarged, because they fit on one shelf.
    private const int MaxLargeCards = 3;
    private const float LargeScale = 1.36f;

    public TabButtonGroup Tabs;
    public ScrollView Scroll;
    public RowList Cards;
    public SceneNode Nothing;

    public Label TxtPrompt;

    private Grid _shelf;
    private Vector2 _cell;

    /// <summary>The signals that refresh the page.</summary>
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
        _shelf.Cell = goods.Count <= MaxLargeCards ? _cell * LargeScale : _cell;
        Cards.Fill(goods, (GoodsCard card, ShelfItem item) => card.Show(item));
        Nothing.SetActive(goods.Count == 0);
        TxtPrompt.Text = PromptOf(Tabs.CurIndex);
    }

    /// <summary>
    /// Sorts items that the player does not own yet before owned ones, then discounted ones first, then by descending id (newest first).
    /// Leaves out items that are neither owned nor for sale.
    /// </summary>
    protected static IEnumerable<TGoods> Sort<TGoods>(IEnumerable<TGoods> goods, Func<TGoods, bool> isOwned, Func<TGoods, uint> id)
        where TGoods : GoodsBuyData =>
        goods.Where(item => isOwned(item) || item.CanShow())
            .OrderBy(isOwned).ThenByDescending(item => item.IsBuyDiscount).ThenByDescending(id);

    private void OnTab(int idx)
    {
        Tabs.CurIndex = idx;
        RefreshContent();
        Scroll.Offset = Vector2.Zero;
        Scroll.Velocity = Vector2.Zero;
    }
}
