/*
 * Checks the links that lead players from a mode number, a task or a missing currency to the
 * matching screen. The first two tests pass exec: false and look only at the returned answer,
 * while the last one opens the popup and follows a link. That may leave the player in another
 * lobby state, which Dispose leaves before it stops the lobby.
 */
namespace Skirmish.Client.Tests;

public class FunctionSkipTests : SceneTest
{
    /// <summary>Each digit of the number stands for a mode.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(15, true)]
    [InlineData(4, false)]
    [InlineData(789, false)]
    public void Mode_numbers_open_available_modes_only(int mode, bool opens) =>
        Assert.Equal(opens, FunctionSkip.SkipToGame(exec: false, mode));

    [Fact]
    public void Every_task_has_a_button_to_its_screen_except_waiting_ones()
    {
        IEnumerable<Msg.Cond> conditions =
        [
            .. Tables.Tasks.Datas.Select(task => task.Cond), .. Tables.PassportTasks.Datas.Select(task => task.Cond),
            .. Tables.Activities.Datas.Concat(Tables.FairTasks.Datas).Select(task => task.Cond),
        ];
        // SkipTo returns false for a condition without a target, so these are the tasks that would
        // have no button.
        var unreachable = conditions.Where(cond => !FunctionSkip.SkipTo(exec: false, cond));

        // Stages are completed by other tasks, and exchanges happen on the same page.
        Assert.Empty(unreachable.Select(cond => cond.Type).Except(
            [Msg.CONDTYPE.CumulativeLoginDays, Msg.CONDTYPE.ReachLevel, Msg.CONDTYPE.Activity, Msg.CONDTYPE.PropExchange]));
    }

    [Fact]
    public void Missing_currency_opens_the_screen_where_it_is_available()
    {
        Display.Size = new(960, 540);
        LobbyHost.Start();
        Assert.False(UIPopupSkip.ShowPopupSkip(Msg.ITEMTYPE.Medal));
        Assert.True(UIPopupSkip.ShowPopupSkip(Msg.ITEMTYPE.Money));
        Frames(10);
        var rows = UIPopupSkip.Instance.SceneNode.GetAllBelow<UIPopupSkipItem>();
        // The popup must have one row for each configured way to get money, none dropped or
        // repeated.
        Assert.Equal(GlobalConfig.Instance.GetNotEnoughSkip(Msg.ITEMTYPE.Money)!.Length, rows.Count);
        Pointers.Click(rows[0].SceneNode.Children[0]);
        Assert.False(UIPopupSkip.HasInstance);
    }

    public override void Dispose()
    {
        // Leave the room, which would affect the next tests.
        HallState.Fsm.LeaveCurrentState();
        // Comes after leaving the state, so that the state can still use the running lobby while
        // it ends.
        LobbyHost.Stop();
        base.Dispose();
    }
}
