using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>What happens to a player while his battle's server is hard to reach, and afterwards.</summary>
public sealed class OnlineBattleTests : HomeTest
{
    public OnlineBattleTests()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > 10);
    }

    private static void Move()
    {
        var step = FrameCommandHelper.CreateHostCommand<CommandMove>();
        step.Dir = Vector2d.CreateRotation(0);
        Assert.True(FrameCommandHelper.Send(step));
    }

    private static TcpNetwork Link => BattleConnector.Instance.TcpNetwork;

    [Fact]
    public void Whoever_was_cut_off_catches_up_and_fights_on()
    {
        Link.Disconnect();
        Until(() => Link.Logined && Link.State == NetworkState.Logined && !UIBattleRecovery.HasInstance);
        var frame = GameStuff.CurrentFrame;
        Until(() => GameStuff.CurrentFrame > frame + 50);
        Assert.True(AudioManager.Instance.AudioEnable);
    }

    [Fact]
    public void Whoever_left_the_game_in_the_middle_is_led_back_and_leads_his_fighter_again()
    {
        // Some commands, as his next program will count from the beginning.
        for (var i = 0; i < 5; i++)
        {
            Move();
            Frames(5);
        }
        var frame = GameStuff.CurrentFrame;
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() => !BattleState.IsInstanceActive);
        Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > frame && GameStuff.HostPlayer is { IsOnline: false });
        Move();
        Until(() => GameStuff.HostPlayer!.IsOnline);
    }

    [Fact]
    public void A_battle_that_ends_before_he_is_back_has_nothing_to_show_and_leads_to_the_hall()
    {
        OnlineState.ProcessLogout(platformLogout: false);
        Until(() => BattleLoadingState.IsInstanceActive && GameStuff.GameContext != null);
        var end = new CSTcpMsg();
        end.Head.MsgId = Msg.CSMsgID.NtfPvpEnd;
        end.Ntf.PvpEnd = new() { CampResult = new() { Camp = { new Msg.CSDTCampData { Camp = 1 } } } };
        Link.HandleMsg(end.Head.MsgId, end);
        Assert.True(HallState.IsInstanceActive);
        Assert.False(GameWorld.HasInstance);
    }

    [Fact]
    public void Whoever_hears_nothing_for_long_is_asked_and_may_leave()
    {
        HomeHost.Instance.Enabled = false;
        Until(() => UIPopupDialog.HasInstance);
        Assert.Equal(Texts.Get("Battle_NoServer"), UIPopupDialog.Instance.Msg.Text);
        Press("Battle_Leave");
        Until(() => HallState.IsInstanceActive);
        HomeHost.Instance.Enabled = true;
        Frames(10);
        Assert.False(BattleState.IsInstanceActive || UIScreenLock.HasInstance || GameWorld.HasInstance);
    }

    [Fact]
    public void The_question_disappears_when_the_server_is_back()
    {
        HomeHost.Instance.Enabled = false;
        Until(() => UIPopupDialog.HasInstance);
        HomeHost.Instance.Enabled = true;
        var frame = GameStuff.CurrentFrame;
        Until(() => !UIPopupDialog.HasInstance && GameStuff.CurrentFrame > frame + 50);
    }

    [Fact]
    public void A_battle_can_be_watched_from_its_result_which_then_is_there_again()
    {
        EndBattle();
        Press("Result_Watch");
        Until(() => BattleRunState.IsInstanceActive && GameStuff.CurrentFrame > 10);
        Assert.True(GameStuff.GameCreateaInfo!.IsReplay);
        BattleState.ProcessLeaveBattle();
        Until(() => UIBattleResultTeam.HasInstance);
    }
}
