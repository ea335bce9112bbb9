namespace Skirmish.Screens.Tests.Popups;

public sealed class UIPopupTipsTests : ScreenTest
{
    public UIPopupTipsTests() => Localization.CreateInstance();

    public static TheoryData<Msg.ITEMTYPE, int, string?, string?> Awards => new()
    {
        { Msg.ITEMTYPE.Money, 5, "Buttons", "Everybody in Thimbledown takes them. You earn them in every battle." },
        { Msg.ITEMTYPE.Expression, 2, "Yawn", "It is catching." },
        { Msg.ITEMTYPE.Box, 4, "Hat Box", "Too heavy for a hat." },
        { Msg.ITEMTYPE.HeadPic, 6, "Portrait", "A reward for a feat." },
        { Msg.ITEMTYPE.HeadPic, 3, "Portrait", "It shows everybody who you are." },
        { Msg.ITEMTYPE.HeadPic, 999, "Portrait", "" },
        { Msg.ITEMTYPE.InternalProp, 999, "", "" },
        { Msg.ITEMTYPE.RoleExperience, 1, null, null },
    };

    [Theory, MemberData(nameof(Awards))]
    public void Tooltips_of_awards_use_the_texts_of_the_tables(Msg.ITEMTYPE type, int id, string? title, string? content)
    {
        var icon = Add<Image>("Icon", Screen, -200, 100, 50, 50);
        Frames(1);
        UIPopupTips.ShowItem(icon.SceneNode, new Msg.Award { Type = type, Para = { id } });
        Frames(2);

        var box = UIPopupTips.HasInstance ? Array.FindIndex(UIPopupTips.Instance.TraItems, item => item.Active) : -1;
        Assert.Equal(title, box < 0 ? null : UIPopupTips.Instance.TxtItemTitles[box].Text);
        Assert.Equal(content, box < 0 ? null : UIPopupTips.Instance.TxtItemContents[box].Text);
    }

    [Theory]
    [InlineData(300, 100, eTipsPos.Auto, eTipsPos.Left)]
    [InlineData(-100, -200, eTipsPos.Auto, eTipsPos.Above)]
    [InlineData(0, 0, eTipsPos.Auto, eTipsPos.Above)]
    [InlineData(300, 100, eTipsPos.Right, eTipsPos.Right)]
    public void A_tooltip_opens_towards_the_center_and_closes_with_any_key(float x, float y, eTipsPos requested, eTipsPos side)
    {
        var icon = Add<Image>("Icon", Screen, x, y, 50, 50);
        Frames(1);
        UIPopupTips.ShowItem(icon.SceneNode, "Title", "Content", requested);
        Frames(2);
        Assert.Equal((int)side, Array.FindIndex(UIPopupTips.Instance.TraItems, item => item.Active));

        Keyboard.Press(Key.A);
        Frames(1);
        Assert.False(UIPopupTips.Instance.ObjItem.ActiveSelf);
        Keyboard.Release(Key.A);
        Frames(1);
        Assert.False(UIPopupTips.HasInstance);
    }

    [Fact]
    public void Short_messages_appear_at_the_bottom_without_covering_texts()
    {
        UIPopupTips.Show("Thank you!");
        Frames(2);
        var message = UIPopupTips.Instance.ObjGen;
        var defaultY = message.Position.Y;

        var (price, title) = (Add<Label>("Price", Screen, 0, -250, 100, 30), Add<Label>("Title", Screen, 0, -170, 100, 30));
        (price.Text, title.Text) = ("300", "Hat Box");
        UIPopupTips.Show("Thank you!");
        Frames(2);
        Assert.Equal(-235, message.Position.Y + message.Rectangle!.Rect.Min.Y, 1f);

        Add<Image>("Dialog", Screen, 0, 0, 960, 540).SceneNode.Add<Canvas>().Order = 5;
        UIPopupTips.Show("Thank you!");
        Frames(2);
        Assert.Equal(defaultY, message.Position.Y, 1f);
    }

    [Fact]
    public void The_click_that_closes_a_tooltip_also_reaches_the_control_below()
    {
        var icon = Add<Image>("Icon", Screen, -200, 0, 50, 50).SceneNode.Add<Button>();
        var other = Add<Image>("Other", Screen, 200, 0, 50, 50).SceneNode.Add<Button>();
        var pressed = 0;
        other.Click.Add(() => pressed++);
        icon.Click.Add(() => UIPopupTips.ShowItem(icon.SceneNode, "Title", "Content"));
        foreach (var (x, isOpen) in new[] { (-200, true), (200, false), (-200, true), (-200, false), (-200, true) })
        {
            Frames(2);
            Pointers.Press(At(x, 0));
            Frames(1);
            Pointers.Release(At(x, 0));
            Frames(1);
            Assert.Equal(isOpen, UIPopupTips.HasInstance);
        }
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_tooltip_closes_with_its_control()
    {
        var icon = Add<Image>("Icon", Screen, 100, 100, 50, 50);
        UIPopupTips.ShowItem(icon.SceneNode, "Title", "Content");
        Frames(2);
        Keyboard.Press(Key.A);
        Frames(1);
        EngineObject.DestroyNow(icon.SceneNode);
        Keyboard.Release(Key.A);
        Frames(1);
        Assert.False(UIPopupTips.HasInstance);
    }

    [Fact]
    public void A_tooltip_stays_open_while_its_key_is_held()
    {
        var icon = Add<Image>("Icon", Screen, 100, 100, 50, 50);
        UIPopupTips.Show("Good morning");
        Frames(65);
        Assert.InRange(UIPopupTips.Instance.CanvasGroup.Alpha, 0.01f, 0.99f);

        Keyboard.Press(Key.Return);
        UIPopupTips.ShowItem(icon.SceneNode, "Title", "Content");
        Frames(30);
        Assert.True(UIPopupTips.HasInstance);
        Assert.Equal(1, UIPopupTips.Instance.CanvasGroup.Alpha);
        Keyboard.Release(Key.Return);
        Frames(30);
        Assert.True(UIPopupTips.HasInstance);
    }
}
