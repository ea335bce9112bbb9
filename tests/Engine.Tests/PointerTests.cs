namespace Skirmish.Engine.Tests;

public class PointerTests : ScreenTest
{
    private readonly List<string> _told = [];
    private readonly Button _button;

    public PointerTests()
    {
        // A panel that can be dragged, with a button on it and a smaller picture on that; beside it something to drop on.
        var panel = Listen(Add<Image>("panel", Screen, 0, 0, 400, 200).SceneNode);
        panel.Add<DragHandlers>();
        Watch(panel.Get<DragHandlers>()!.DragBegin, "panel begin");
        Watch(panel.Get<DragHandlers>()!.Drag, "panel drag");
        Watch(panel.Get<DragHandlers>()!.DragEnd, "panel end");
        var button = Listen(Add<Image>("button", panel, 0, 0, 100, 40).SceneNode);
        Watch((_button = button.Add<Button>()).Click, "button click");
        Add<Image>("icon", button, 0, 0, 20, 20);
        Watch(Add<Image>("bin", Screen, 300, 0, 100, 100).SceneNode.Add<DropHandlers>().Drop, "bin drop");
        Frames(1);
    }

    private SceneNode Listen(SceneNode node)
    {
        var (press, hover) = (node.Add<PressHandlers>(), node.Add<HoverHandlers>());
        Watch(press.Press, node.ObjectName + " press");
        Watch(press.Release, node.ObjectName + " release");
        Watch(hover.Enter, node.ObjectName + " enter");
        Watch(hover.Exit, node.ObjectName + " exit");
        return node;
    }

    private void Watch(Handlers<Pointer> handlers, string what) => handlers.Add(() => _told.Add(what));

    private void AssertTold(params string[] what)
    {
        Assert.Equal(what, _told);
        _told.Clear();
    }

    [Fact]
    public void A_click_goes_to_the_nearest_node_around_that_listens()
    {
        Click(5, 5);
        AssertTold("button enter", "panel enter", "button press", "button release", "button click");
        Pointers.Move(At(-450, 200));
        Frames(1);
        AssertTold("button exit", "panel exit");
    }

    [Fact]
    public void The_second_press_of_two_does_not_go_to_what_has_come_meanwhile()
    {
        var popup = Add<Image>("popup", Screen, 0, 0, 400, 200).SceneNode;
        popup.SetActive(false);
        var (opened, closed) = (0, 0);
        _button.Click.Add(() => popup.SetActive(++opened > 0));
        popup.Add<Button>().Click.Add(() => closed++);
        for (var presses = 0; presses < 3; presses++)
        {
            Click(0, 0);
            Frames(4);
        }
        Assert.Equal((1, 0), (opened, closed));
        Frames(5);
        Click(0, 0);
        Assert.Equal((1, 1), (opened, closed));
    }

    [Fact]
    public void What_was_pressed_hears_of_the_release_wherever_it_is_and_is_clicked_only_where_it_was_pressed()
    {
        Pointers.Press(At(0, 0));
        Pointers.Move(At(5, 0));
        Frames(1);
        Pointers.Release(At(300, 0));
        Assert.Contains("button release", _told);
        Assert.DoesNotContain("button click", _told);
    }

    [Fact]
    public void A_drag_begins_past_the_threshold_for_whoever_drags_and_ends_over_what_it_is_dropped_on()
    {
        Pointers.Press(At(0, 0));
        _told.Clear();
        Pointers.Move(At(6, 0));
        Frames(1);
        AssertTold();
        Pointers.Move(At(20, 0));
        Frames(1);
        AssertTold("panel begin", "panel drag");
        Frames(1);
        AssertTold();
        Pointers.Release(At(300, 0));
        AssertTold("button exit", "panel exit", "panel drag", "button release", "bin drop", "panel end");
    }

    [Fact]
    public void A_click_that_ends_a_drag_of_the_same_thing_says_so()
    {
        var card = Add<Image>("card", Screen, 0, 200, 100, 40).SceneNode;
        card.Add<DragHandlers>();
        var dragged = new List<bool>();
        card.Add<Button>().Click.Add(pointer => dragged.Add(pointer.IsDragging));
        Click(0, 200);
        Pointers.Press(At(0, 200));
        Pointers.Release(At(30, 200));
        Assert.Equal([false, true], dragged);
    }

    [Fact]
    public void Two_fingers_press_two_things()
    {
        Pointers.Press(At(0, 0), 1);
        Pointers.Press(At(150, 0), 2);
        Assert.Equal(2, Pointers.DownCount);
        _told.Clear();
        Pointers.Release(At(0, 0), 1);
        AssertTold("button release", "button click", "button exit", "panel exit");
        Pointers.Release(At(150, 0), 2);
        AssertTold("panel release", "panel exit");
    }

    [Fact]
    public void Handlers_may_destroy_what_is_being_clicked()
    {
        var button = Screen.Child("panel/button")!;
        button.Get<Button>()!.Click.Add(() => EngineObject.DestroyNow(Screen));
        button.Get<Button>()!.Click.Add(() => _told.Add("later"));
        Click(0, 0);
        Assert.Equal(["button click", "later"], _told[^2..]);
        Frames(2);
        Assert.Null(Pointers.Mouse.Over);
    }

    [Fact]
    public void What_lies_around_something_that_vanishes_under_the_pointer_hears_when_it_leaves()
    {
        Pointers.Move(At(0, 0));
        Frames(1);
        _told.Clear();
        EngineObject.DestroyNow(Screen.Child("panel/button"));
        Pointers.Move(At(-450, 200));
        Frames(1);
        AssertTold("panel exit");
    }

    [Fact]
    public void A_touch_counts_only_if_all_filters_agree()
    {
        bool NotTheIcon(SceneNode node) => node.ObjectName != "icon";
        bool NotTheButton(SceneNode node) => node.ObjectName != "button";
        Pointers.Filter += NotTheIcon;
        Pointers.Filter += NotTheButton;
        Pointers.Press(At(0, 0));
        Pointers.Filter -= NotTheIcon;
        Pointers.Filter -= NotTheButton;
        Assert.Equal("panel", Pointers.Mouse.Over!.ObjectName);
    }

    [Fact]
    public void Touches_pass_through_what_lets_them_and_stop_at_masks()
    {
        var panel = Screen.Child("panel")!;
        panel.Child("button/icon")!.Get<Image>()!.Touch = false;
        panel.Add<Mask>();
        Add<Image>("outside", panel, 0, 120, 50, 60);
        Frames(1);
        Pointers.Move(At(0, 0));
        Frames(1);
        Assert.Equal("button", Pointers.Mouse.Over!.ObjectName);
        Pointers.Move(At(0, 130));
        Frames(1);
        Assert.Null(Pointers.Mouse.Over);
        Pointers.Move(At(0, 95));
        panel.Child("button")!.Add<CanvasGroup>().Touch = false;
        Frames(1);
        Assert.Equal("outside", Pointers.Mouse.Over!.ObjectName);
    }
}
