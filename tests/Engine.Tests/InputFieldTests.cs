namespace Skirmish.Engine.Tests;

public class InputFieldTests : ScreenTest
{
    private readonly InputField _field;
    private readonly List<string> _events = [];

    public InputFieldTests()
    {
        _field = Add<Image>("Name", Screen, 0, 0, 200, 30).SceneNode.Add<InputField>();
        _field.Change.Add(text => _events.Add($"change {text}"));
        _field.EndEdit.Add(text => _events.Add($"end {text}"));
        Frames(1);
    }

    /// <summary>Simulates input: key names with modifiers, and typed text after an apostrophe, with "_" for a space.</summary>
    private static void Play(string input)
    {
        foreach (var word in input.Split(' '))
        {
            if (word.StartsWith('\''))
            {
                Keyboard.Type(word[1..].Replace('_', ' '));
                continue;
            }
            var keys = word.Split('+').Select(Enum.Parse<Key>).ToArray();
            foreach (var key in keys)
                Keyboard.Press(key);
            foreach (var key in keys)
                Keyboard.Release(key);
            Frames(1);
        }
    }

    [Theory]
    [InlineData("'abc Left 'x", "abxc")]
    [InlineData("'abc Home Delete 'x End 'y", "xbcy")]
    [InlineData("'a👍🏽 Backspace 'b", "ab")]
    [InlineData("'abc LeftShift+Left LeftShift+Left 'x", "ax")]
    [InlineData("'abc LeftShift+Home Right 'x", "abcx")]
    [InlineData("'one_two_three LeftControl+Left LeftControl+Left 'x", "one xtwo three")]
    [InlineData("'abc LeftControl+A LeftControl+X 'd LeftControl+V LeftControl+V", "dabcabc")]
    public void Keys_edit_the_text(string keys, string text)
    {
        Click(0, 0);
        Play(keys);
        Assert.Equal(text, _field.Text);
    }

    [Fact]
    public void Initially_focused_fields_select_their_text_and_ignore_Escape()
    {
        var closed = false;
        var close = Add<Image>("Close", Screen, 200, 0, 80, 30).SceneNode.Add<Button>();
        (close.Keys, _field.Text) = ([Key.Escape], "Somebody");
        close.Click.Add(() => closed = true);
        var field = Add<Image>("First", Screen, 0, 50, 200, 30).SceneNode.Add<InputField>();
        (field.AutoFocus, field.Text) = (true, "Suggested");
        Frames(1);
        Play("'Wick Escape");
        Assert.Equal(("Wick", "Somebody", true), (field.Text, _field.Text, closed));
    }

    [Theory]
    [InlineData(false, "pressed")]
    [InlineData(true, "sent")]
    public void Return_activates_the_default_button_unless_the_field_handles_it(bool hasHandler, string lastEvent)
    {
        var ok = Add<Image>("Ok", Screen, 200, 0, 80, 30).SceneNode.Add<Button>();
        ok.Keys = [Key.Return];
        ok.Click.Add(() => _events.Add("pressed"));
        if (hasHandler)
            _field.Submit.Add(() => _events.Add("sent"));
        Frames(1);
        Click(0, 0);
        Play("'a Return");
        Assert.Equal(["change a", "end a", lastEvent], _events);
    }

    [Fact]
    public void The_end_of_editing_is_reported_once_before_the_next_click()
    {
        Add<Image>("Send", Screen, 200, 0, 80, 30).SceneNode.Add<Button>().Click.Add(() => _events.Add("click"));
        Frames(1);
        Click(0, 0);
        Play("'a Return 'b");
        Click(0, 0);
        Play("'c");
        Click(200, 0);
        Assert.Equal(["change a", "end a", "change ac", "end ac", "click"], _events);
    }

    [Fact]
    public void Hiding_a_field_ends_its_editing()
    {
        Click(0, 0);
        Play("'a");
        EngineObject.DestroyNow(Screen);
        Assert.Equal(["change a", "end a"], _events);
        Assert.False(Focus.Node);
    }

    [Fact]
    public void Handlers_can_change_the_typed_text()
    {
        _field.Change.Add(text => _field.Text = text.Replace("x", ""));
        Click(0, 0);
        Play("'axb 'c");
        Assert.Equal("abc", _field.Text);
        Assert.Equal(["change axb", "change ab", "change abc"], _events);
    }

    [Fact]
    public void Input_is_limited_to_the_maximum_length_and_single_lines()
    {
        _field.Limit = 5;
        Click(0, 0);
        Play("'ab\nc 'd👍🏽 'e 'f");
        Assert.Equal("ab cd", _field.Text);
        Play("LeftControl+A 'new");
        Assert.Equal("new", _field.Text);
    }

    [Fact]
    public void Unfinished_input_of_an_input_method_is_not_part_of_the_text()
    {
        var hint = Add<Label>("Hint", _field.SceneNode, 0, 0, 100, 20).SceneNode;
        Click(0, 0);
        Keyboard.Compose("ni");
        Assert.Equal("", _field.Text);
        Assert.False(hint.ActiveSelf);
        Keyboard.Compose("");
        Assert.True(hint.ActiveSelf);
        Keyboard.Type("你");
        Assert.Equal("你", _field.Text);
    }

    [Fact]
    public void The_pointer_places_the_caret_and_selects()
    {
        _field.Text = "iiiiiiiiiiWWWWW";
        Click(-99, 0);
        Assert.Equal(0, _field.Caret);
        Pointers.Press(At(99, 0));
        Pointers.Move(At(-99, 0));
        Frames(1);
        Pointers.Release(At(-99, 0));
        Assert.Equal((15, 0), (_field.Anchor, _field.Caret));
    }

    [Fact]
    public void Typing_does_not_trigger_the_games_keys()
    {
        Click(0, 0);
        Keyboard.Press(Key.W);
        Assert.False(Keyboard.IsPressed(Key.W));
        Keyboard.Release(Key.W);
    }
}
