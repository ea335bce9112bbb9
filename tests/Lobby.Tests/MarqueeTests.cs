namespace Skirmish.Lobby.Tests;

public class MarqueeTests : LobbyTest
{
    [Fact]
    public void Lines_take_turns_each_at_its_own_pace_until_its_time_is_over()
    {
        Say(Line(1, "a", lasts: 21, interval: 10));
        Say(Line(2, "b", lasts: 3, interval: 0));
        Say(Line(3, "over", lasts: 0, interval: 1));
        Assert.Equal("ab", Watch(seconds: 9));
        Assert.Equal("a", Watch(seconds: 60));
    }

    [Fact]
    public void A_line_that_comes_again_has_new_words_and_one_that_is_taken_back_is_gone()
    {
        Say(Line(1, "a", lasts: 100, interval: 10));
        Say(Line(2, "b", lasts: 100, interval: 10));
        Say(Line(1, "c", lasts: 100, interval: 10));
        Say(new Msg.CSNtfRemoveMarquee { Id = 2 });
        Assert.Equal("c", Watch(seconds: 9));
    }

    [Fact]
    public void While_one_runs_the_others_wait()
    {
        Say(Line(1, "a", lasts: 100, interval: 10));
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
