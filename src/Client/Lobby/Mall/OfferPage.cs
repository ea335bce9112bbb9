namespace Skirmish.Client;

/// <summary>A page of the shop: shelves with offers, chosen by the tabs above them.</summary>
public abstract class OfferPage : Component, IPage
{
    public TabButtonGroup Tabs;
    public ScrollView Scroll;
    public RowList Cards;
    public SceneNode Nothing;

    /// <summary>A sentence about these offers.</summary>
    public Label TxtPrompt;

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
        Tabs.TabClickEvent.Add(OnTab);
        this.Watch(RefreshContent, Changes);
    }

    protected virtual void RefreshContent()
    {
        var goods = GoodsOf(Tabs.CurIndex).ToList();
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
