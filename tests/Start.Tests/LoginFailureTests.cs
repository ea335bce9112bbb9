using System.Net;
using System.Net.Sockets;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>Errors and interruptions during the login, and changes of the player.</summary>
public sealed class LoginFailureTests : ServerTest
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    private static TcpNetwork Link => HallConnector.Instance.HallNetwork;

    private static bool IsTitleScreenReady => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active;

    [Fact]
    public void Files_that_another_program_has_locked_do_not_prevent_the_login()
    {
        Until(() => IsTitleScreenReady);
        string[] paths = [ResUtility.LocalizedDataPath + ResUtility.ResVerName, Path.Combine(Device.DataFolder, "svrurl.dat")];
        var locked = paths.Select(path => new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None)).ToList();
        UILogin.DestroyInstance();
        HallConnector.Instance.InitAddrInfo(HallConnector.Instance.BalanceSvrUrlPort.ToString());
        UILogin.CreateInstance();
        LogIn();
        locked.ForEach(file => file.Dispose());
        Assert.All(LoggedErrors.Take(), entry => Assert.Contains("could not be read", entry.Text));
    }

    [Fact]
    public void A_connection_lost_during_the_login_is_retried()
    {
        Until(() => IsTitleScreenReady);
        Press("Hall_Enter");
        Until(() => Link.IsWaittingMsg(Msg.CSMsgID.ReqLogin));
        Link.Disconnect();
        Until(() => UISetUserName.HasInstance);
        Assert.False(UIScreenLock.HasInstance);
    }

    [Fact]
    public void A_server_that_closes_all_connections_ends_the_login_quickly()
    {
        Until(() => IsTitleScreenReady);
        var address = StartFailingServer();
        HallConnector.Instance.InitAddrInfo(address);
        Press("Hall_Enter");
        Until(() => IsTitleScreenReady);
        Assert.Equal((Texts.Get("NetworkError"), false), (UIPopupDialog.Instance.Msg.Text, UIScreenLock.HasInstance));

        var isReported = false;
        BattleConnector.Instance.Login(new(Msg.PVPMODE.Normal, 1, address, address),
            (reply, result) => isReported = (reply, result) == (null, 0));
        Until(() => isReported);
    }

    [Fact]
    public void Results_of_a_battle_are_not_shown_to_the_next_account()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => GameStuff.GameContext is { Started: true });
        EndBattleNow();
        Until(() => HallEvalState.EvalData != null);
        Assert.True(BattleState.IsInstanceActive);
        HallState.ForceEnterState = HallEmptyState.Name;
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => IsTitleScreenReady);
        Profile.ChooseNew();
        EnterHall("Tallow");
        Assert.False(UIBattleResultTeam.HasInstance);
    }

    [Fact]
    public void Counters_are_correct_after_a_connection_was_lost_during_an_animation()
    {
        EnterHall("Wick");
        EmailDataMgr.Instance.ReqCanGetEmailAward();
        Until(() => UIPopupAward.HasInstance);
        LogInAgain();
        HallState.ClosePopups();
        Until(() => !UIPopupManager.Instance.HasPopup);
        var money = SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money);
        Assert.Equal(money.Value, money.ShowValue);
    }

    [Fact]
    public void Requests_from_before_a_logout_are_not_sent_for_the_next_account()
    {
        EnterHall("Wick");
        foreach (var friend in Neighbours.Instance.People)
            SelfPlayerInfo.Instance.ReqFollow(friend.Id);
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => IsTitleScreenReady);
        Profile.ChooseNew();
        EnterHall("Tallow");
        var follows = SelfPlayerInfo.Instance.FollowList.Count;
        Frames(300);
        Assert.Equal(follows, SelfPlayerInfo.Instance.FollowList.Count);
    }

    [Fact]
    public void A_logout_during_matchmaking_does_not_enter_the_battle()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => BattleConnector.Instance.Callback != null);
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => IsTitleScreenReady && BattleConnector.Instance.Callback == null);
        Frames(5);
        Assert.False(BattleState.IsInstanceActive || UIPopupDialog.IsVisable || BattleConnector.Instance.TcpNetwork.Connected);
    }

    [Theory]
    [InlineData(nameof(HallNewPvpMatchState))]
    [InlineData(nameof(HallPveMatchState))]
    public void A_player_alone_in_a_room_stays_there_after_a_reconnection(string room)
    {
        EnterHall("Wick");
        HallState.Go(room);
        Frames(5);
        Link.Disconnect();
        Until(() => !Link.Logined);
        Until(() => Link.Logined);
        Frames(5);
        Assert.Equal(room, HallState.Fsm.CurrentStateName);
    }

    [Fact]
    public void The_shutdown_of_a_server_is_reported_by_a_single_dialog()
    {
        EnterHall("Wick");
        HallConnector.Instance.InitAddrInfo(StartFailingServer());
        Receive(Link, new Msg.CSNtfKickOff { Reason = Msg.REASON.ServerStoping });
        Until(() => IsTitleScreenReady);
        Assert.Equal(Texts.Get("Login_ServerClosed"), UIPopupDialog.Instance.Msg.Text);
    }

    [Fact]
    public void A_rejected_reconnection_is_reported()
    {
        EnterHall("Wick");
        var rejection = new CSTcpMsg();
        rejection.Head.MsgId = Msg.CSMsgID.RspLogin;
        rejection.Rsp.ErrCode = Msg.RESULT.AuthenticFail;
        Link.HandleMsg(rejection.Head.MsgId, rejection);
        Until(() => IsTitleScreenReady);
        Assert.StartsWith(Texts.Get("LoginFail"), UIPopupTips.Instance.Msg.Text);
    }

    [Fact]
    public void A_vote_that_ended_during_a_disconnection_does_not_block_the_next_battle()
    {
        EnterHall("Wick");
        Receive(Link, new Msg.CSNtfVoteMapStart { Maps = { Msg.MAPTYPE.Flag, Msg.MAPTYPE.Football } });
        Receive(Link, new Msg.CSNtfVoteMapEnd { Map = Msg.MAPTYPE.Flag });
        Frames(2);
        UIMapVote.Instance.Close();
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        Until(() => BattleState.IsInstanceActive);
    }

    [Fact]
    public void The_vote_closes_if_its_battle_cannot_start()
    {
        EnterHall("Wick");
        Receive(Link, new Msg.CSNtfVoteMapStart { Maps = { Msg.MAPTYPE.Flag, Msg.MAPTYPE.Football } });
        Receive(Link, new Msg.CSNtfVoteMapEnd { Map = Msg.MAPTYPE.Flag });
        Frames(2);
        Receive(Link, new Msg.CSNtfPvp { Result = Msg.RESULT.Timeout });
        Frames(2);
        Assert.False(UIMapVote.HasInstance);
        Assert.False(HallState.AwaitsBattle);
    }

    [Fact]
    public void A_lost_server_is_reported_while_waiting_for_other_players()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => BattleLoadingState.IsInstanceActive);
        ServerHost.Instance.Enabled = false;
        Until(() => UIPopupDialog.IsVisable);
        Assert.True(BattleLoadingState.IsInstanceActive);
        Press("Battle_Leave");
        Until(() => HallState.IsInstanceActive);
    }

    [Fact]
    public void A_battle_on_an_unknown_map_is_cancelled()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        var connector = BattleConnector.Instance;
        Until(() => connector.Callback != null);
        connector.Callback!(new() { MapId = 987654 }, 0);
        Frames(5);
        Assert.True(HallState.IsInstanceActive);
        Assert.False(MatchingNotifier.Shown != null || connector.TcpNetwork.Connected);
    }

    public override void Dispose()
    {
        _listener.Dispose();
        base.Dispose();
    }

    /// <summary>Starts a server that closes all connections immediately, and returns its address.</summary>
    private string StartFailingServer()
    {
        _listener.Start();
        _ = Task.Run(async () =>
        {
            while (true)
                (await _listener.AcceptTcpClientAsync()).Dispose();
        });
        return _listener.LocalEndpoint.ToString()!;
    }
}
