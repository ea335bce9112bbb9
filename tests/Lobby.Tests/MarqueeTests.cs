namespace Skirmish.Lobby.Tests;

public class MarqueeTests : LobbyTest
{
    [Fact]
    public void Messages_alternate_at_their_own_intervals_until_they_expire()
    {
        Receive(Line(1, "a", lasts: 21, interval: 10));
        Receive(Line(2, "b", lasts: 3, interval: 0));
        Receive(Line(3, "over", lasts: 0, interval: 1));
        Assert.Equal("ab", Watch(seconds: 9));
        Assert.Equal("a", Watch(seconds: 60));
    }

    [Fact]
    public void Messages_can_be_replaced_and_removed()
    {
        Receive(Line(1, "a", lasts: 100, interval: 10));
        Receive(Line(2, "b", lasts: 100, interval: 10));
        Receive(Line(1, "c", lasts: 100, interval: 10));
        Receive(new Msg.CSNtfRemoveMarquee { Id = 2 });
        Assert.Equal("c", Watch(seconds: 9));
    }

    [Fact]
    public void Only_one_message_is_shown_at_a_time()
    {
        Receive(Line(1, "a", lasts: 100, interval: 10));
        ChatMgr.Instance.IsMarqueeShowing = true;
        Assert.Equal("", Watch(seconds: 9));
        ChatMgr.Instance.IsMarqueeShowing = false;
        Assert.Equal("a", Watch(seconds: 9));
    }

    private static Msg.CSNtfMarquee Line(uint id, string words, int lasts, uint interval) =>
        new() { Id = id, Content = words, EndTime = ServerClock.Instance.GetSvrTime() + lasts, Frequency = interval };

    private static string Watch(int seconds)
    {
        var seen = "";
        for (var i = 0; i < seconds; i++)
        {
            seen += ChatMgr.Instance.GetOnceMarqueeData()?.ShowContent;
            Clock.Advance(1);
        }
        return seen;
    }
}
