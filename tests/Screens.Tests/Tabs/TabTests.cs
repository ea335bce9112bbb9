namespace Skirmish.Screens.Tests.Tabs;

public sealed class TabTests : ScreenTest
{
    private readonly TabButtonGroup _group;

    public TabTests()
    {
        var node = new SceneNode("Tabs", Screen);
        for (var i = 0; i < 4; i++)
            Add<Image>("Tab", node, i * 100, 0, 100, 40).SceneNode.Add<Button>().SceneNode.Add<TabButton>();
        _group = node.Add<TabButtonGroup>();
        Frames(1);
    }

    private int[] Active => [.. Enumerable.Range(0, 4).Where(i => _group.Btns[i].Active)];

    [Fact]
    public void A_click_only_raises_an_event()
    {
        var events = new List<int>();
        _group.TabClickEvent.Add(events.Add);
        _group.CurIndex = 0;
        Click(200, 0);
        Assert.Equal([2], events);
        Assert.Equal([0], Active);

        _group.ReInit();
        Click(200, 0);
        Assert.Equal([2, 2], events);
        _group.CurIndex = -1;
        Assert.Empty(Active);
    }

    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(3, 3, 2)]
    [InlineData(0, 3, 0)]
    [InlineData(0, 9, 0)]
    public void Hiding_the_current_tab_selects_its_neighbour(int current, int hidden, int expected)
    {
        _group.CurIndex = current;
        _group.Hide(hidden);
        Assert.Equal([expected], Active);
    }

    [Fact]
    public void A_switch_shows_the_button_of_its_state_and_raises_events_for_real_changes_only()
    {
        var node = Screen.Add<SwitchButton>();
        node.Btns = [.. Enumerable.Range(0, 3).Select(_ => Add<Image>("State", Screen, 0, 100, 50, 50).SceneNode.Add<Button>())];
        var events = new List<int>();
        node.StateChangeCallback = events.Add;
        node.CurState = 2;
        node.CurState = 2;
        Assert.Equal([2], events);
        Assert.Equal([false, false, true], node.Btns.Select(button => button.SceneNode.ActiveSelf));
    }

    [Theory]
    [InlineData("Wait", "Wait.")]
    [InlineData("Wait..", "Wait...")]
    [InlineData("Wait...", "Wait.")]
    public void Dots_behind_a_text_are_animated(string before, string after)
    {
        var label = Add<Label>("Text", Screen, 0, 0, 100, 20);
        label.Text = before;
        label.SceneNode.Add<TextEndRepeatAnim>();
        Frames(16);
        Assert.Equal(after, label.Text);
    }

    [Fact]
    public void Collapsing_can_be_reversed_halfway()
    {
        var node = Add<Image>("Drawer", Screen, 10, 0, 100, 20).SceneNode;
        var anim = Screen.Add<UIShrinkAnim>();
        anim.AnimNodes = [new() { Node = node.Rectangle!, Offset = new(100, 0) }];
        anim.SetState(true);
        Frames(12);
        Assert.InRange(anim.CurRatio, 0.35f, 0.45f);
        Assert.Equal(10 + 100 * anim.CurRatio, node.Rectangle!.AnchoredPosition.X, 3);

        anim.SetState(false);
        Frames(8);
        Assert.Equal(10, node.Rectangle.AnchoredPosition.X);
    }
}
