namespace Skirmish.Screens.Tests.Popups;

public sealed class DialogTests : ScreenTest
{
    [Fact]
    public void A_dialog_calls_its_callback_once_which_may_open_another_dialog()
    {
        var events = new List<string>();
        UIPopupDialog.Open2("", "First?", callback: button => events.Add($"replaced {button}"));
        UIPopupDialog.OpenYesNo("", "Second?", button =>
        {
            events.Add($"second {button}");
            UIPopupDialog.Open1("", "Third", callback: last => events.Add($"third {last}"));
        });
        Frames(1);
        Assert.Equal(Texts.Get("Prompt"), UIPopupDialog.Instance.Title.Text);

        Pointers.Click(UIPopupDialog.Instance.Btn2.SceneNode);
        Assert.Equal(["replaced None", "second Button2"], events);
        Assert.Equal(("Third", false), (UIPopupDialog.Instance.Msg.Text, UIPopupDialog.Instance.Btn2.SceneNode.ActiveSelf));
        Assert.Contains(UIPopupDialog.Instance, UIPopupManager.Instance.PopupList);

        UIMenuManager.CloseAll();
        Assert.Equal(["replaced None", "second Button2", "third None"], events);
    }

    [Fact]
    public void A_menu_stays_on_the_screen_and_closes_before_its_action_runs()
    {
        var open = true;
        UIPopupButtonMenu.Show(new(470, -260, 0), ("One", null), ("Two", () => open = UIPopupButtonMenu.HasInstance));
        Frames(1);
        var buttons = UIPopupButtonMenu.Instance.BtnRoot;
        Assert.Equal(2, buttons.Children.Count);
        Span<Vector3> corners = stackalloc Vector3[4];
        buttons.Rectangle!.GetWorldCorners(corners);
        Assert.Equal((472, -262), (corners[2].X, corners[0].Y));

        Pointers.Click(buttons.Children[1]);
        Assert.False(open);
    }

    [Theory]
    [InlineData(400, 0, 1, 0.5f, 90)]
    [InlineData(-400, 0, 0, 0.5f, 270)]
    [InlineData(0, 240, 0.5f, 1, 180)]
    [InlineData(0, -240, 0.5f, 0, 0)]
    [InlineData(0, 0, 1, 0.5f, 90)]
    public void A_tooltip_is_shown_towards_the_center_while_its_control_is_held(
        float x, float y, float pivotX, float pivotY, float arrowAngle)
    {
        var icon = Add<Image>("Thing", Screen, x, y, 40, 40);
        Keyboard.Press(Key.A);
        UIPressTips.Show(icon.SceneNode.Rectangle!, "Name", "What it does");
        Frames(1);
        Assert.Equal(new Vector2(pivotX, pivotY), UIPressTips.Instance.AnchorNode.Pivot);
        Assert.Equal(arrowAngle, UIPressTips.Instance.Arrow.LocalAngle, 3);

        Keyboard.Release(Key.A);
        Frames(1);
        Assert.False(UIPressTips.HasInstance);
    }

    [Fact]
    public void The_clear_button_is_visible_while_the_field_has_text_and_raises_a_change()
    {
        var field = Add<Image>("Input", Screen, 0, 0, 200, 30);
        var clear = Add<Image>("Clear", field.SceneNode, 80, 0, 30, 30);
        clear.SceneNode.Add<Button>();
        var input = field.SceneNode.Add<InputField>();
        input.SceneNode.Add<InputClearBtn>();
        var events = new List<string>();
        input.EndEdit.Add(events.Add);
        input.Text = "somebody";
        Frames(1);
        Assert.True(clear.SceneNode.ActiveSelf);

        Click(80, 0);
        Frames(1);
        Assert.Equal((false, ""), (clear.SceneNode.ActiveSelf, input.Text));
        Assert.Equal([""], events);
    }
}
