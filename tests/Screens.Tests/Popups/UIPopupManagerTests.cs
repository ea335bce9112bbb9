namespace Skirmish.Screens.Tests.Popups;

public sealed class UIPopupManagerTests : SceneTest
{
    private static UIPopupManager Popups => UIPopupManager.Instance;

    [Fact]
    public void Each_canvas_is_drawn_over_those_of_earlier_popups_and_an_empty_place_counts_too()
    {
        var (first, second, third) = (new Popup(true, false, true), new Popup(true, false), new Popup(true));
        Popups.AddPopup(first);
        Popups.AddPopup(second);
        Popups.AddPopup(third);
        Assert.Equal([1000, 1002, 1003, 1005], [.. first.Orders, .. second.Orders, .. third.Orders]);

        Popups.RemovePopup(third);
        Popups.AddPopup(third);
        Assert.Equal([1005], third.Orders);
    }

    [Fact]
    public void What_comes_to_the_front_lies_above_all_others_and_those_keep_their_order()
    {
        var (a, b, c) = (new Popup(true), new Popup(true), new Popup(true));
        Popups.AddPopup(a);
        Popups.AddPopup(b);
        Popups.AddPopup(c);

        Popups.PushToFront(a);
        Popups.PushToFront(a);
        Popups.PushToFront(new Popup(true));

        Assert.Equal([b, c, a], Popups.PopupList);
        Assert.Equal([1001, 1002, 1003], [.. b.Orders, .. c.Orders, .. a.Orders]);
    }

    [Fact]
    public void Actions_wait_until_no_popup_is_open_and_one_that_opens_a_popup_keeps_the_others_waiting()
    {
        var (first, second) = (new Popup(true), new Popup(true));
        var done = new List<string>();
        Popups.WaitAllPopupClose(() => done.Add("at once"));
        Popups.AddPopup(first);
        Popups.WaitAllPopupClose(() =>
        {
            done.Add("opens");
            Popups.AddPopup(second);
        });
        Popups.WaitAllPopupClose(() => done.Add("last"));
        Frames(1);
        Assert.Equal(["at once"], done);

        Popups.RemovePopup(first);
        Frames(1);
        Assert.Equal(["at once", "opens"], done);
        Assert.True(Popups.HasPopup);

        Popups.RemovePopup(second);
        Frames(1);
        Assert.Equal(["at once", "opens", "last"], done);
        Assert.False(Popups.HasPopup);
    }

    private sealed class Popup(params bool[] canvases) : IUIMenu
    {
        public bool IsPopup => true;

        public Canvas[] CanvasList { get; } =
            [.. canvases.Select(there => there ? new SceneNode("Canvas").Add<Canvas>() : null!)];

        public IEnumerable<int> Orders => CanvasList.Where(canvas => canvas).Select(canvas => canvas.Order);

        public void Close() { }
    }
}
