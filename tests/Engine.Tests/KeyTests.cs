/*
 * Drives the screen by keyboard alone and reads the effect from _clicked, to which each of the
 * three buttons appends its own name when clicked. The constructor puts a and b side by side with
 * c below b, then runs one frame before any key is sent. The tests move the focus with Tab and the
 * arrows, activate with Return, and check what happens when a key repeats, a control is covered or
 * key navigation is off.
 */
namespace Skirmish.Engine.Tests;

public class KeyTests : ScreenTest
{
    private string _clicked = "";

    public KeyTests()
    {
        foreach (var (name, x, y) in new[] { ("a", -100, 50), ("b", 100, 50), ("c", 100, -50) })
            Add<Image>(name, Screen, x, y, 80, 40).SceneNode.Add<Button>().Click.Add(() => _clicked += name);
        Frames(1);
    }

    [Fact]
    public void A_key_is_pressed_for_one_frame_and_held_until_it_is_released()
    {
        // A second Press without a Release acts as a key repeat: after a frame the key counts as
        // held but not as newly pressed.
        Keyboard.Press(Key.W);
        Assert.True(Keyboard.IsPressed(Key.W) && Keyboard.IsHeld(Key.W) && Keyboard.AnyHeld);
        Frames(1);
        Keyboard.Press(Key.W);
        Assert.True(!Keyboard.IsPressed(Key.W) && Keyboard.IsHeld(Key.W));
        Keyboard.Release(Key.W);
        Assert.False(Keyboard.AnyHeld);
    }

    [Fact]
    public void Screens_can_be_used_by_keyboard()
    {
        // Tab focuses a, Right leads to b, Down to c, and Left from c back to a although a lies in
        // the upper row, which gives "abca".
        foreach (var key in new[] { Key.Tab, Key.Return, Key.Right, Key.Return, Key.Down, Key.Return, Key.Left, Key.Return })
        {
            Keyboard.Press(key);
            Keyboard.Release(key);
        }
        Assert.Equal("abca", _clicked);
        Assert.False(Keyboard.IsPressed(Key.Return));
    }

    [Fact]
    public void A_held_key_does_not_confirm_the_dialog_that_it_has_opened()
    {
        var answer = Add<Image>("yes", Screen, 0, 0, 80, 40).SceneNode.Add<Button>();
        answer.Keys = [Key.Escape, Key.Return];
        answer.Click.Add(() => _clicked += "!");
        // The repeated Press stands for a key that stays down. Only one "!" may result from both
        // presses and the release.
        Keyboard.Press(Key.Return);
        Keyboard.Press(Key.Return);
        Keyboard.Release(Key.Return);
        Assert.Equal("!", _clicked);
    }

    [Fact]
    public void Keys_only_activate_controls_that_can_be_clicked()
    {
        Keyboard.Press(Key.Tab);
        Keyboard.Release(Key.Tab);
        // The picture fills the whole screen, so the focused button a is covered and Return must
        // not click it.
        Add<Image>("lock", Screen, 0, 0, 960, 540);
        Keyboard.Press(Key.Return);
        Keyboard.Release(Key.Return);
        Assert.Equal("", _clicked);
    }

    [Fact]
    public void Arrow_keys_do_not_move_the_focus_where_they_have_another_meaning()
    {
        Keyboard.Press(Key.Tab);
        Keyboard.Release(Key.Tab);
        Focus.KeyNavigation = false;
        Keyboard.Press(Key.Down);
        Keyboard.Press(Key.Space);
        // Navigation is switched on again before the assertions, so that a failure cannot leave it
        // off.
        Focus.KeyNavigation = true;
        Assert.True(Keyboard.IsPressed(Key.Down) && Keyboard.IsPressed(Key.Space));
        Assert.Equal("", _clicked);
        Keyboard.Release(Key.Down);
        Keyboard.Release(Key.Space);
    }

    [Fact]
    public void Arrow_keys_change_a_focused_slider()
    {
        var slider = Add<Slider>("slider", Screen, 0, -150, 200, 20);
        Frames(1);
        Focus.Set(slider.SceneNode);
        // The repeat of Right counts as a step as well: two steps up and one down leave a single
        // step of 0.05.
        Keyboard.Press(Key.Right);
        Keyboard.Press(Key.Right);
        Keyboard.Press(Key.Left);
        Keyboard.Release(Key.Right);
        Keyboard.Release(Key.Left);
        Assert.Equal(0.05f, slider.Value, 0.001f);
    }

    [Fact]
    public void Covered_controls_cannot_be_focused()
    {
        // The cover spans x from 50 to 150 and so hides b and c. The second Tab finds no other
        // candidate and a keeps the focus.
        Add<Image>("cover", Screen, 100, 0, 100, 200);
        Frames(1);
        Keyboard.Press(Key.Tab);
        Keyboard.Press(Key.Tab);
        Assert.Equal("a", Focus.Node!.ObjectName);
        Keyboard.Release(Key.Tab);
    }
}
