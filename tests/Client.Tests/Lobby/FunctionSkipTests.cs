namespace Skirmish.Client.Tests;

public class FunctionSkipTests : SceneTest
{
    /// <summary>Ways of playing by their digits; nothing for those that cannot be entered.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(15, true)]
    [InlineData(4, false)]
    [InlineData(789, false)]
    public void A_number_of_ways_to_play_leads_to_one_that_exists(int mode, bool leads) =>
        Assert.Equal(leads, FunctionSkip.SkipToGame(exec: false, mode));

    [Fact]
    public void Every_task_of_the_game_leads_somewhere_unless_days_have_to_pass()
    {
        IEnumerable<Msg.Cond> asked =
        [
            .. Tables.Tasks.Datas.Select(task => task.Cond), .. Tables.PassportTasks.Datas.Select(task => task.Cond),
            .. Tables.Activities.Datas.Concat(Tables.FairTasks.Datas).Select(task => task.Cond),
        ];
        var stuck = asked.Where(cond => !FunctionSkip.SkipTo(exec: false, cond));

        // Stages fill with other tasks, and swaps are made where they stand.
        Assert.Empty(stuck.Select(cond => cond.Type).Except(
            [Msg.CONDTYPE.CumulativeLoginDays, Msg.CONDTYPE.ReachLevel, Msg.CONDTYPE.Activity, Msg.CONDTYPE.PropExchange]));
    }

    [Fact]
    public void Who_is_short_of_something_is_led_to_more_of_it()
    {
        Display.Size = new(960, 540);
        LobbyHost.Start();
        Assert.False(UIPopupSkip.ShowPopupSkip(Msg.ITEMTYPE.Medal));
        Assert.True(UIPopupSkip.ShowPopupSkip(Msg.ITEMTYPE.Money));
        Frames(10);
        var ways = UIPopupSkip.Instance.SceneNode.GetAllBelow<UIPopupSkipItem>();
        Assert.Equal(GlobalConfig.Instance.GetNotEnoughSkip(Msg.ITEMTYPE.Money)!.Length, ways.Count);
        Pointers.Click(ways[0].SceneNode.Children[0]);
        Assert.False(UIPopupSkip.HasInstance);
    }

    public override void Dispose()
    {
        // Whoever was led into a room would still be there in the tests to come.
        HallState.Fsm.LeaveCurrentState();
        LobbyHost.Stop();
        base.Dispose();
    }
}
