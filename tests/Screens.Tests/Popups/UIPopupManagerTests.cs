using System.Collections;

namespace Skirmish.Screens.Tests.Popups;

public sealed class UIPopupManagerTests : SceneTest
{
    private static UIPopupManager Popups => UIPopupManager.Instance;

    [Fact]
    public void Later_popups_are_drawn_above_earlier_ones()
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
    public void Bringing_a_popup_to_the_front_keeps_the_order_of_the_others()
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
    public void Queued_actions_run_one_by_one_while_no_popup_is_open()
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

    [Fact]
    public void Queued_animations_run_one_after_the_other_and_are_skipped_for_closed_screens()
    {
        var (screen, events) = (new SceneNode("Screen").Add<Canvas>(), new List<string>());
        IEnumerator Show(string name)
        {
            events.Add(name);
            yield return null;
            events.Add($"/{name}");
        }

        var award = new Popup(true);
        Popups.AddPopup(award);
        Popups.WaitAllPopupClose(screen, Show("flight"));
        Popups.WaitAllPopupClose(screen, Show("bar"));
        Popups.WaitAllPopupClose(() => events.Add("page"));
        Popups.WaitAllPopupClose(screen, Show("last"));
        Frames(2);
        Assert.Empty(events);

        Popups.RemovePopup(award);
        Frames(8);
        Assert.Equal(["flight", "/flight", "bar", "/bar", "page", "last", "/last"], events);

        Popups.WaitAllPopupClose(screen, Show("cut short"));
        screen.SceneNode.SetActive(false);
        Popups.WaitAllPopupClose(screen, Show("unseen"));
        Assert.False(Popups.HasPopup);
    }

    private sealed class Popup(params bool[] canvases) : IUIMenu
    {
        public bool IsPopup => true;

        public Canvas[] CanvasList { get; } =
            [.. canvases.Select(exists => exists ? new SceneNode("Canvas").Add<Canvas>() : null!)];

        public IEnumerable<int> Orders => CanvasList.Where(canvas => canvas).Select(canvas => canvas.Order);

        public void Close() { }
    }
}
