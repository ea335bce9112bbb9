namespace Skirmish.Engine.Tests;

public class ControlTests : ScreenTest
{
    private readonly List<object> _events = [];

    [Fact]
    public void A_slider_follows_the_pointer_and_raises_events_for_real_changes_only()
    {
        var slider = Add<Slider>("slider", Screen, 0, 0, 220, 20);
        slider.Change.Add(value => _events.Add(value));
        Frames(1);
        Pointers.Press(At(0, 0));
        Pointers.Move(At(50, 80));
        Frames(2);
        Pointers.Release(At(500, 0));
        Assert.Equal([0.5f, 0.75f, 1f], _events);
        slider.Value = 7;
        slider.Value = 0.25f;
        Assert.Equal([0.5f, 0.75f, 1f, 0.25f], _events);
        slider.Interactable = false;
        Click(0, 0);
        Assert.Equal(0.25f, slider.Value);
    }

    [Fact]
    public void Only_one_toggle_of_a_group_is_on()
    {
        var group = Screen.Add<ToggleGroup>();
        var toggles = new[] { -100, 0, 100 }.Select(x => Add<Toggle>($"{x}", Screen, x, 0, 40, 20)).ToArray();
        foreach (var toggle in toggles)
        {
            toggle.Group = group;
            toggle.SceneNode.SetActive(false);
            toggle.SceneNode.SetActive(true);
            toggle.Change.Add(on => _events.Add($"{toggle.ObjectName} {on}"));
        }
        Frames(1);
        Click(0, 0);
        Click(100, 0);
        Click(100, 0);
        toggles[0].Interactable = false;
        Click(-100, 0);
        Assert.Equal(["0 True", "0 False", "100 True"], _events);
        Assert.Same(toggles[2], group.Chosen);
    }

    [Fact]
    public void A_drop_down_closes_when_something_else_is_clicked()
    {
        var box = Add<Image>("box", Screen, 0, 100, 120, 30);
        var drop = box.SceneNode.Add<DropDown>();
        drop.Caption = Add<Label>("caption", box.SceneNode, 0, 0, 100, 30);
        foreach (var text in new[] { "one", "two", "three" })
            drop.Add(text);
        drop.Change.Add(value => _events.Add(value));
        Frames(1);

        Click(0, 100);
        Assert.True(drop.IsOpen);
        Frames(1);
        Keyboard.Press(Key.MouseLeft);
        Click(0, 100 - 15 - 8 - 32 - 16);
        Keyboard.Release(Key.MouseLeft);
        Assert.Equal(("two", 1, false), (drop.Caption.Text, drop.Value, drop.IsOpen));

        Click(0, 100);
        Frames(1);
        Assert.Equal("two", drop.ChosenRow!.Text);
        Click(-300, 0);
        Assert.False(drop.IsOpen);
        drop.Value = -1;
        Assert.Equal("", drop.Caption.Text);
        Assert.Equal([1, -1], _events);
    }

    [Fact]
    public void Disabled_buttons_cannot_be_clicked()
    {
        var button = Add<Image>("button", Screen, 0, 0, 50, 50).SceneNode.Add<Button>();
        button.Click.Add(() => _events.Add("click"));
        button.Interactable = false;
        Frames(1);
        Click(0, 0);
        Assert.Empty(_events);
    }
}
