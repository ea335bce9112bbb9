namespace Skirmish.Client;

/// <summary>The player's bag, with the details of the selected item.</summary>
[ResourceConfig("UI/Hall/UIHallBag")]
public sealed partial class UIHallBag : HallScreen<UIHallBag>
{
    private const int Columns = 5, MinSlots = 15;

    private static readonly eBagShowType[] Pages =
        [eBagShowType.ExpCard, eBagShowType.Tombstone, eBagShowType.Gorlin, eBagShowType.Expression];

    public TabButtonGroup Tabs;

    /// <summary>Marks on the tabs for new items.</summary>
    public SceneNode[] News;
    public ScrollView Scroll;
    public RowList Items;

    /// <summary>Explains the items of the current page.</summary>
    public Label HintText;

    private GoodsData? _selected;

    private static BagDataMgr Bag => BagDataMgr.Instance;

    private int Page => Math.Max(0, Tabs.CurIndex);

    protected override void Initialize()
    {
        Tabs.TabClickEvent.Add(tab =>
        {
            if (tab == Page)
                return;
            Tabs.CurIndex = tab;
            _selected = null;
            _bUsing = false;
            RefreshItems();
            Scroll.ScrollToStart();
        });
        this.Watch(RefreshItems, Bag.DataChangeDlg, Bag.ShowDataChgDlg);
        Delay(RefreshTime, 0, RefreshInterval);
    }

    private void RefreshItems()
    {
        var goods = Bag.GetShowData(Pages[Page]);
        // After a reconnect, the same item is a new object.
        _selected = goods.Find(item => item == _selected)
            ?? goods.Find(item => item.Type == _selected?.Type && item.Id == _selected.Id)
            ?? goods.FirstOrDefault();
        if (_selected != null)
            Bag.SetGoodsShowed(_selected);
        HintText.Text = Texts.Get(Page switch { 1 => "MallPrompt_TombstoneTips", 2 => "MallPrompt_GorlinTips", _ => "" });
        var slots = Math.Max(MinSlots, (goods.Count + Columns - 1) / Columns * Columns);
        Items.Fill(
            Enumerable.Range(0, slots).Select(goods.ElementAtOrDefault),
            (UIBagItem item, GoodsData? data) => item.Init(data, data != null && data == _selected, OnSelectGoods));
        for (var i = 0; i < News.Length; i++)
            News[i].SetActive(Bag.HasUnshownGoods(Pages[i]));
        RefreshGoods();
    }

    private void OnSelectGoods(GoodsData goods)
    {
        (_selected, _bUsing) = (goods, false);
        RefreshItems();
        if (goods.Type == Msg.ITEMTYPE.Expression)
            AudioManager.Instance.PlaySound($"AbRes/Audio/Battle/expression_{goods.Id}");
    }
}

public sealed class HallBagState : HallScreenState<HallBagState, UIHallBag>;
