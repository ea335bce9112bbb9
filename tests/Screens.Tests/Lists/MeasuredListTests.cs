namespace Skirmish.Screens.Tests.Lists;

public sealed class MeasuredListTests : ScreenTest
{
    private readonly MeasuredList _list;
    private readonly ScrollView _view;
    private readonly List<int> _heights = [.. Enumerable.Range(1, 50).Select(i => 10 * i)];
    private int _measured;

    public MeasuredListTests()
    {
        _view = Add<ScrollView>("View", Screen, 0, 0, 200, 300);
        Add<Image>("Content", _view.SceneNode, 0, 0, 200, 300);
        var row = Add<Image>("Row", Screen, 0, 0, 10, 10).SceneNode;
        row.SetActive(false);
        _list = _view.SceneNode.Add<MeasuredList>();
        (_list.ScrollView, _list.Row, _list.Gap) = (_view, row, 0);
        Fill();
        Frames(1);
    }

    private IEnumerable<SceneNode> Rows => _view.Content!.SceneNode.Children.Where(row => row.ActiveSelf);

    private int RowCount => Rows.Count();

    [Fact]
    public void Only_visible_rows_exist()
    {
        Assert.Equal(10 * 50 * 51 / 2, _view.Content!.Size.Y);
        Assert.Equal((0, 8), (_list.StartIdx, _list.EndIdx));
        Assert.Equal(8, RowCount);

        _list.JumpTo(40);
        Assert.Equal((40, 10 * 40 * 41 / 2, 1), (_list.StartIdx, _view.Offset.Y, RowCount));
    }

    [Fact]
    public void A_list_stays_at_its_end_when_rows_are_added()
    {
        _list.StickToEnd = true;
        _list.JumpTo(10);
        Frames(1);
        var before = _view.Offset;
        AddRow(30);
        Assert.Equal(before, _view.Offset);

        _list.JumpTo(_heights.Count);
        Frames(1);
        AddRow(40);
        Assert.Equal(_view.Content!.Size.Y - 300, _view.Offset.Y);
        Assert.Equal(_heights.Count, _list.EndIdx);
    }

    [Fact]
    public void Rows_inserted_above_do_not_move_the_visible_ones()
    {
        _list.JumpTo(20);
        _view.Offset += new Vector2(0, 15);
        _heights.InsertRange(0, [70, 80]);
        Fill();
        Frames(1);
        Assert.Equal((22, 15f), (_list.StartIdx, _view.Offset.Y - _heights.Take(22).Sum()));
    }

    [Fact]
    public void Visible_items_keep_their_row()
    {
        _list.JumpTo(20);
        var rows = Rows.ToDictionary(row => row.Rectangle!.Size.Y);
        _heights.InsertRange(0, [7, 8, 9]);
        _heights.Remove(220);
        Fill();
        Frames(1);
        Assert.All(Rows.Where(row => rows.ContainsKey(row.Rectangle!.Size.Y)), row => Assert.Same(rows[row.Rectangle!.Size.Y], row));
        Assert.DoesNotContain(Rows, row => row.Rectangle!.Size.Y == 220);
    }

    [Fact]
    public void Long_lists_only_measure_visible_rows()
    {
        _heights.AddRange(Enumerable.Range(0, 10_000).Select(i => 20 + i % 90));
        _measured = 0;
        Fill();
        Frames(1);
        _list.JumpTo(5000);
        Assert.Equal(5000, _list.StartIdx);
        _list.JumpTo(_heights.Count);
        Assert.Equal((_heights.Count, _view.Content!.Size.Y - 300), (_list.EndIdx, _view.Offset.Y));
        Assert.InRange(_measured, 10, 60);
    }

    private void AddRow(int height)
    {
        _heights.Add(height);
        Fill();
        Frames(1);
    }

    private void Fill() => _list.Fill(_heights, (Image row, int height) =>
    {
        _measured++;
        row.SceneNode.Rectangle!.Resize(new(row.SceneNode.Rectangle.Size.X, height));
    });
}
