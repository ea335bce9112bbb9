namespace Skirmish.Engine.Tests;

public class ScrollViewTests : ScreenTest
{
    private readonly ScrollView _view;
    private readonly SceneNode _rows;
    private int _clicks;

    public ScrollViewTests()
    {
        _view = Make();
        _rows = _view.Content!.SceneNode;
        Frames(2);
    }

    /// <summary>Twenty rows with a height of 40, in a view with a height of 200.</summary>
    private ScrollView Make()
    {
        var view = Add<ScrollView>("View", Screen, 0, 0, 300, 200);
        var rows = new SceneNode("Rows", view.SceneNode);
        rows.Add<Rectangle>().AnchorMin = Vector2.Zero;
        rows.Rectangle!.AnchorMax = Vector2.One;
        rows.Add<Column>().Gap = 0;
        for (var i = 0; i < 20; i++)
            Add<Image>($"row{i}", rows, 0, 0, 300, 40).SceneNode.Add<Button>().Click.Add(() => _clicks++);
        return view;
    }

    private static void Drag(float from, float to, int frames)
    {
        Pointers.Press(At(0, from));
        for (var i = 1; i <= frames; i++)
        {
            Pointers.Move(At(0, from + (to - from) * i / frames));
            Frames(1);
        }
    }

    [Fact]
    public void Dragging_scrolls_the_content_without_clicking_rows()
    {
        Drag(-50, 50, 5);
        Assert.Equal(new(0, 100), _view.Offset);
        Pointers.Release(At(0, 50));
        Assert.Equal(0, _clicks);
        Click(0, 0);
        Assert.Equal(1, _clicks);
    }

    [Fact]
    public void Lists_can_be_scrolled_before_their_first_frame()
    {
        var fresh = Make();
        fresh.CenterOn(new(0, 600));
        Assert.Equal(new(0, 500), fresh.Offset);
    }

    [Fact]
    public void Rows_inserted_during_a_drag_do_not_accelerate_the_view()
    {
        Drag(-50, 50, 5);
        Frames(60);
        _view.Shift(new(0, 300));
        Frames(1);
        Pointers.Release(At(0, 50));
        Frames(60);
        Assert.Equal(400, _view.Offset.Y, 1f);
    }

    [Fact]
    public void Scrolling_has_inertia_and_stops_completely()
    {
        Drag(-50, 50, 5);
        Pointers.Release(At(0, 50));
        Frames(2);
        Assert.True(_view.Offset.Y > 105);
        Frames(300);
        Assert.Equal(default, _view.Velocity);
        var offset = _view.Offset;
        Frames(1);
        Assert.Equal(offset, _view.Offset);
    }

    [Fact]
    public void Scrolling_beyond_the_beginning_is_elastic()
    {
        Drag(50, -50, 5);
        Assert.InRange(_view.Offset.Y, -60, -40);
        Pointers.Release(At(0, -50));
        Frames(60);
        Assert.Equal(default, _view.Offset);

        _view.Elastic = false;
        Drag(50, -50, 5);
        Assert.Equal(default, _view.Offset);
    }

    [Fact]
    public void The_mouse_wheel_scrolls_up_to_the_end()
    {
        Pointers.Move(At(0, 0));
        Pointers.Scroll(new(0, -1));
        Assert.Equal(new(0, 60), _view.Offset);
        for (var i = 0; i < 20; i++)
            Pointers.Scroll(new(0, -1));
        Frames(120);
        Assert.Equal(new(0, 600), _view.Offset);
        Assert.Equal(new(0, 0), _view.Share);
    }

    [Fact]
    public void Scrolling_raises_one_event_per_frame()
    {
        var events = new List<Vector2>();
        _view.Change.Add(events.Add);
        _view.Offset = new(0, 100);
        _view.Share = new(0, 0.5f);
        Frames(3);
        Assert.Equal([new(0, 0.5f)], events);

        // Hidden rows leave no gap.
        for (var i = 8; i < 20; i++)
            _rows.Children[i].SetActive(false);
        Frames(120);
        Assert.Equal(new(0, 120), _view.Offset);
    }

    [Fact]
    public void Invisible_rows_cannot_be_clicked()
    {
        Click(0, -110);
        Assert.Equal(0, _clicks);
        Click(0, -90);
        Assert.Equal(1, _clicks);
    }
}
