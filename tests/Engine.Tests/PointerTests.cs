/*
 * Feeds presses, moves and releases to the pointers and compares the events that reach the nodes,
 * including their order. The constructor builds a panel with a button and an icon on it and a bin
 * beside it, and Watch makes each handler add its name to _events. Presses and releases take
 * effect at once, whereas the tests run a frame after a move to see its events. AssertEvents
 * empties the list, so each call covers only what came after the previous one.
 */
namespace Skirmish.Engine.Tests;

public class PointerTests : ScreenTest
{
    private readonly List<string> _events = [];
    private readonly Button _button;

    public PointerTests()
    {
        // A draggable panel with a button and a smaller picture on it, and a drop target next to it.
        var panel = Listen(Add<Image>("panel", Screen, 0, 0, 400, 200).SceneNode);
        panel.Add<DragHandlers>();
        Watch(panel.Get<DragHandlers>()!.DragBegin, "panel begin");
        Watch(panel.Get<DragHandlers>()!.Drag, "panel drag");
        Watch(panel.Get<DragHandlers>()!.DragEnd, "panel end");
        var button = Listen(Add<Image>("button", panel, 0, 0, 100, 40).SceneNode);
        Watch((_button = button.Add<Button>()).Click, "button click");
        // The icon has no handlers of its own, so whatever hits the middle of the button has to be
        // passed on to its parents.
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

    private void Watch(Handlers<Pointer> handlers, string name) => handlers.Add(() => _events.Add(name));

    private void AssertEvents(params string[] expected)
    {
        Assert.Equal(expected, _events);
        _events.Clear();
    }

    [Fact]
    public void Clicks_are_handled_by_the_closest_parent_with_a_handler()
    {
        // The point lies on the icon. Its parents are both entered, but the press and the click
        // stop at the button and do not reach the panel.
        Click(5, 5);
        AssertEvents("button enter", "panel enter", "button press", "button release", "button click");
        Pointers.Move(At(-450, 200));
        Frames(1);
        AssertEvents("button exit", "panel exit");
    }

    [Fact]
    public void The_second_click_of_a_double_click_does_not_reach_new_controls()
    {
        var popup = Add<Image>("popup", Screen, 0, 0, 400, 200).SceneNode;
        popup.SetActive(false);
        var (opened, closed) = (0, 0);
        // The condition is true at every click; the increment counts how often the button below
        // the popup was reached.
        _button.Click.Add(() => popup.SetActive(++opened > 0));
        popup.Add<Button>().Click.Add(() => closed++);
        // The first click opens the popup over the button. The next two come four frames apart and
        // must reach neither the popup nor the covered button, hence (1, 0).
        for (var presses = 0; presses < 3; presses++)
        {
            Click(0, 0);
            Frames(4);
        }
        Assert.Equal((1, 0), (opened, closed));
        // With the four frames at the end of the loop this makes nine without a click, enough for
        // the next one to count as new.
        Frames(5);
        Click(0, 0);
        Assert.Equal((1, 1), (opened, closed));
    }

    [Fact]
    public void The_pressed_node_is_notified_of_the_release_and_only_clicked_if_the_pointer_is_still_on_it()
    {
        Pointers.Press(At(0, 0));
        Pointers.Move(At(5, 0));
        Frames(1);
        // The button ends at x = 50, so the pointer is released beside it. It still gets the
        // release, but no click.
        Pointers.Release(At(300, 0));
        Assert.Contains("button release", _events);
        Assert.DoesNotContain("button click", _events);
    }

    [Fact]
    public void Drags_begin_after_a_threshold_and_end_with_a_drop()
    {
        Pointers.Press(At(0, 0));
        _events.Clear();
        // A distance of 6 is below the threshold, 20 is above it. The button has no drag handlers,
        // so the drag goes to the panel.
        Pointers.Move(At(6, 0));
        Frames(1);
        AssertEvents();
        Pointers.Move(At(20, 0));
        Frames(1);
        AssertEvents("panel begin", "panel drag");
        // A frame without movement must not report a drag.
        Frames(1);
        AssertEvents();
        Pointers.Release(At(300, 0));
        // The release first brings the pointer up to date with its new position, hence the exits
        // and one more drag. The drop precedes the end of the drag.
        AssertEvents("button exit", "panel exit", "panel drag", "button release", "bin drop", "panel end");
    }

    [Fact]
    public void Handlers_can_distinguish_clicks_at_the_end_of_a_drag()
    {
        var card = Add<Image>("card", Screen, 0, 200, 100, 40).SceneNode;
        card.Add<DragHandlers>();
        var dragged = new List<bool>();
        card.Add<Button>().Click.Add(pointer => dragged.Add(pointer.IsDragging));
        Click(0, 200);
        Pointers.Press(At(0, 200));
        // Moved by 30, the pointer is past the drag threshold but still on the card, which reaches
        // 50 to each side. So the click is raised as well, and the handler can tell it by
        // IsDragging.
        Pointers.Release(At(30, 200));
        Assert.Equal([false, true], dragged);
    }

    [Fact]
    public void Two_fingers_can_press_two_controls()
    {
        // The last argument tells the fingers apart; each keeps its own pressed node. Unlike the
        // mouse, a finger leaves its nodes when it is released, so exits follow without a move.
        Pointers.Press(At(0, 0), 1);
        Pointers.Press(At(150, 0), 2);
        Assert.Equal(2, Pointers.DownCount);
        _events.Clear();
        Pointers.Release(At(0, 0), 1);
        AssertEvents("button release", "button click", "button exit", "panel exit");
        Pointers.Release(At(150, 0), 2);
        AssertEvents("panel release", "panel exit");
    }

    [Fact]
    public void Handlers_can_destroy_the_clicked_node()
    {
        var button = Screen.Child("panel/button")!;
        // The first handler destroys the whole screen in the middle of the click. The handler
        // added after it must still run, and the pointer must then forget the destroyed node.
        button.Get<Button>()!.Click.Add(() => EngineObject.DestroyNow(Screen));
        button.Get<Button>()!.Click.Add(() => _events.Add("later"));
        Click(0, 0);
        Assert.Equal(["button click", "later"], _events[^2..]);
        Frames(2);
        Assert.Null(Pointers.Mouse.Over);
    }

    [Fact]
    public void Parents_of_a_removed_node_are_notified_when_the_pointer_leaves()
    {
        Pointers.Move(At(0, 0));
        Frames(1);
        _events.Clear();
        // The pointer was over the button and the panel. The destroyed button gets no exit, but
        // the panel must still get its own.
        EngineObject.DestroyNow(Screen.Child("panel/button"));
        Pointers.Move(At(-450, 200));
        Frames(1);
        AssertEvents("panel exit");
    }

    [Fact]
    public void Touches_must_pass_all_filters()
    {
        bool NotTheIcon(SceneNode node) => node.ObjectName != "icon";
        bool NotTheButton(SceneNode node) => node.ObjectName != "button";
        // The icon fails only the first filter and the button only the second, so the panel is hit
        // only if both results count. A plain call of a combined delegate would return just the
        // last one.
        Pointers.Filter += NotTheIcon;
        Pointers.Filter += NotTheButton;
        Pointers.Press(At(0, 0));
        // Removed before the assertion, so that a failure cannot leave the filters behind.
        Pointers.Filter -= NotTheIcon;
        Pointers.Filter -= NotTheButton;
        Assert.Equal("panel", Pointers.Mouse.Over!.ObjectName);
    }

    [Fact]
    public void Touches_pass_through_transparent_controls_and_stop_at_masks()
    {
        var panel = Screen.Child("panel")!;
        panel.Child("button/icon")!.Get<Image>()!.Touch = false;
        panel.Add<Mask>();
        // This child spans y from 90 to 150, but the panel and its mask end at 100. It can
        // therefore be hit at 95 and not at 130.
        Add<Image>("outside", panel, 0, 120, 50, 60);
        Frames(1);
        Pointers.Move(At(0, 0));
        Frames(1);
        Assert.Equal("button", Pointers.Mouse.Over!.ObjectName);
        Pointers.Move(At(0, 130));
        Frames(1);
        Assert.Null(Pointers.Mouse.Over);
        Pointers.Move(At(0, 95));
        // The group switches off touches for the button only; its sibling must still be hit.
        panel.Child("button")!.Add<CanvasGroup>().Touch = false;
        Frames(1);
        Assert.Equal("outside", Pointers.Mouse.Over!.ObjectName);
    }
}
