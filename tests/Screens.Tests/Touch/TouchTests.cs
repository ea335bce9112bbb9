namespace Skirmish.Screens.Tests.Touch;

public sealed class TouchTests : ScreenTest
{
    // The duration of a button's two animations, in frames.
    private const int Spring = 6;

    [Fact]
    public void A_click_is_raised_after_the_buttons_animation()
    {
        var (button, clicks) = AddButton();
        Pointers.Press(At(0, 0));
        Frames(Spring);
        Assert.Equal(0.9f, button.SceneNode.LocalScale.X, 3);

        Pointers.Release(At(0, 0));
        Frames(2);
        Assert.Empty(clicks);
        Frames(Spring);
        Assert.Single(clicks);
        Assert.Equal(Vector3.One, button.SceneNode.LocalScale);
    }

    [Fact]
    public void Leaving_a_button_cancels_the_click()
    {
        var (button, clicks) = AddButton();
        Pointers.Press(At(0, 0));
        Frames(2);
        Pointers.Release(At(200, 0));
        Frames(Spring);
        Assert.Empty(clicks);
        Assert.Equal(Vector3.One, button.SceneNode.LocalScale);

        Click(0, 0);
        Frames(2);
        Click(0, 0);
        Frames(2 * Spring);
        Assert.Single(clicks);
    }

    [Fact]
    public void A_button_shrinks_towards_its_center_with_any_anchor()
    {
        var (button, _) = AddButton();
        var rectangle = button.SceneNode.Rectangle!;
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (new(0, 0.5f), new(0, 1), new(1, 0));
        Frames(1);
        Span<Vector3> before = stackalloc Vector3[4], after = stackalloc Vector3[4];
        rectangle.GetWorldCorners(before);
        rectangle.MovePivot(new(0.5f));
        rectangle.GetWorldCorners(after);
        Assert.Equal(before.ToArray(), after.ToArray());
    }

    [Fact]
    public void Disabled_buttons_have_grey_text()
    {
        var button = Add<Button>("Button", Screen, 0, 0, 100, 40);
        var text = Add<Label>("Text", button.SceneNode, 0, 0, 100, 40);
        text.Color = Theme.Accent;
        text.SceneNode.Add<ButtonTextGray>();

        button.Interactable = false;
        Frames(1);
        Assert.Equal(new Color(0.75f, 0.75f, 0.75f), text.Color);
        button.Interactable = true;
        Frames(1);
        Assert.Equal(Theme.Accent, text.Color);
    }

    [Theory]
    [InlineData(0, -120, 5, Direction.Left)]
    [InlineData(0, -120, 40, Direction.LeftTop)]
    [InlineData(15, -120, 0, Direction.None)]
    [InlineData(10, -120, 0, Direction.Left)]
    [InlineData(0, 20, 0, Direction.None)]
    [InlineData(0, 30, -30, Direction.RightBottom)]
    public void A_swipe_has_one_of_eight_directions(float first, float x, float y, Direction expected)
    {
        var area = Add<Image>("Area", Screen, 0, 0, 400, 400);
        var direction = Direction.None;
        area.SceneNode.Add<UISlideEventHandler>().EventHandler.Add(d => direction = d);
        Frames(1);

        Pointers.Press(At(0, 0));
        foreach (var position in new[] { first, x })
        {
            Pointers.Move(At(position, position == x ? y : 0));
            Frames(1);
        }
        Pointers.Release(At(x, y));
        Assert.Equal(expected, direction);
    }

    [Fact]
    public void Event_handlers_can_be_added_to_any_node_and_removed_safely()
    {
        var area = Add<Image>("Area", Screen, 0, 0, 100, 100);
        var events = new List<string>();
        void Listen(Pointer pointer) => events.Add("down");
        Frames(1);

        EventTriggerUtility.RemoveEventTriggerHandler(area, EventTriggerType.PointerDown, Listen);
        EventTriggerUtility.AddEventTriggerHandler(null, EventTriggerType.PointerDown, Listen);
        EventTriggerUtility.AddEventTriggerHandler(area, EventTriggerType.PointerDown, Listen);
        EventTriggerUtility.AddEventTriggerHandler(area.SceneNode, EventTriggerType.PointerDown, Listen);
        Click(0, 0);
        Assert.Equal(["down", "down"], events);

        EventTriggerUtility.RemoveEventTriggerHandler(area, EventTriggerType.PointerDown, Listen);
        Click(0, 0);
        Assert.Equal(3, events.Count);
        EventTriggerUtility.ClearEventTriggerHandler(area, EventTriggerType.PointerDown);
        Click(0, 0);
        Assert.Equal(3, events.Count);
    }

    private (ButtonClickScale, List<Pointer>) AddButton()
    {
        var button = Add<Image>("Button", Screen, 0, 0, 100, 40).SceneNode.Add<ButtonClickScale>();
        var clicks = new List<Pointer>();
        button.onClick.Add(clicks.Add);
        Frames(1);
        return (button, clicks);
    }
}
