namespace Skirmish.Screens.Tests.Lists;

public sealed class ScrollViewFillerTests : ScreenTest
{
    private readonly ScrollViewFiller _list;
    private readonly ScrollView _view;

    public ScrollViewFillerTests()
    {
        _view = Add<ScrollView>("View", Screen, 0, 0, 200, 300);
        var content = Add<Image>("Content", _view.SceneNode, 0, 0, 200, 300).SceneNode.Rectangle!;
        (content.AnchorMin, content.AnchorMax, content.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        var template = Add<Line>("Line", Screen, 0, 0, 10, 10).SceneNode;
        template.SetActive(false);

        _list = Screen.Add<ScrollViewFiller>();
        (_list.ScrollView, _list.Template) = (_view, template);
        (_list.CellSize, _list.CellSpace, _list.BorderSpace) = (100, 10, 5);
        _list.ItemsParams = Enumerable.Range(0, 20).ToArray();
        Frames(1);
    }

    private IEnumerable<int> Shown => _list.ActiveItems.Select(item => ((Line)item).Entry ?? -1);

    private int RowCount => _view.Content!.SceneNode.Children.Count;

    [Fact]
    public void Rows_that_leave_the_view_are_reused()
    {
        Assert.Equal(2200, _view.Content!.Size.Y);
        Assert.Equal([0, 1, 2], Shown);
        Assert.Equal(3, _list.EndIdx);

        Scroll(230);
        Assert.Equal([2, 3, 4], Shown);
        Scroll(1660);
        Assert.Equal([15, 16, 17], Shown);
        Assert.Equal(3, RowCount);
        Assert.Equal(-(5 + 15 * 110), ((Line)_list.ActiveItems[0]).SceneNode.Rectangle!.AnchoredPosition.Y);

        Scroll(1600);
        Assert.Equal([14, 15, 16, 17], Shown);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 5 + 8 * 110)]
    [InlineData(19, 5 + 20 * 110 - 300)]
    public void An_item_can_be_scrolled_to_the_center(int idx, float offset)
    {
        _list.SkipTo(idx);
        Assert.Equal(offset, _view.Offset.Y);
        Assert.Contains(idx, Shown);
    }

    [Fact]
    public void Clearing_a_list_allows_another_type_of_rows()
    {
        _list.ItemsParams = null;
        _list.RefreshItems();
        Assert.Empty(_list.ActiveItems);
        Assert.All(_view.Content!.SceneNode.Children.ToArray(), row => Assert.Null(row.Get<Line>()!.Entry));

        _list.ClearFreeItem();
        Assert.Equal(0, RowCount);
    }

    private void Scroll(float offset)
    {
        _view.Offset = new(0, offset);
        Frames(1);
    }

    public sealed class Line : Component, IScrollViewFillItem
    {
        public int? Entry { get; private set; }

        public void SetFillParam(object? p, int idx) => Entry = (int?)p;
    }
}
