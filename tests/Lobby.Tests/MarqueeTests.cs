namespace Skirmish.Lobby.Tests;

public class MarqueeTests : LobbyTest
{
    [Fact]
    public void Messages_alternate_at_their_own_intervals_until_they_expire()
    {
        Receive(CreateMarquee(1, "a", lasts: 21, interval: 10));
        Receive(CreateMarquee(2, "b", lasts: 3, interval: 0));
        Receive(CreateMarquee(3, "over", lasts: 0, interval: 1));
        Assert.Equal("ab", CollectMessages(seconds: 9));
        Assert.Equal("a", CollectMessages(seconds: 60));
    }

    [Fact]
    public void Messages_can_be_replaced_and_removed()
    {
        Receive(CreateMarquee(1, "a", lasts: 100, interval: 10));
        Receive(CreateMarquee(2, "b", lasts: 100, interval: 10));
        Receive(CreateMarquee(1, "c", lasts: 100, interval: 10));
        Receive(new Msg.CSNtfRemoveMarquee { Id = 2 });
        Assert.Equal("c", CollectMessages(seconds: 9));
    }

    [Fact]
    public void Only_one_message_is_shown_at_a_time()
    {
        Receive(CreateMarquee(1, "a", lasts: 100, interval: 10));
        ChatMgr.Instance.IsMarqueeShowing = true;
        Assert.Equal("", CollectMessages(seconds: 9));
        ChatMgr.Instance.IsMarqueeShowing = false;
        Assert.Equal("a", CollectMessages(seconds: 9));
    }

    private static Msg.CSNtfMarquee CreateMarquee(uint id, string text, int lasts, uint interval) =>
        new() { Id = id, Content = text, EndTime = ServerClock.Instance.GetSvrTime() + lasts, Frequency = interval };

    private static string CollectMessages(int seconds)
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
