using System.Net;
using System.Net.Sockets;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The way in, when something goes wrong on it or somebody else comes.</summary>
public sealed class DoorTests : HomeTest
{
    private readonly TcpListener _door = new(IPAddress.Loopback, 0);

    private static TcpNetwork Link => HallConnector.Instance.HallNetwork;

    private static bool IsAsked => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active;

    [Fact]
    public void Whoever_loses_the_link_while_he_signs_in_is_let_in_by_the_next_attempt()
    {
        Until(() => IsAsked);
        Press("Hall_Enter");
        Until(() => Link.IsWaittingMsg(Msg.CSMsgID.ReqLogin));
        Link.Disconnect();
        Until(() => UISetUserName.HasInstance);
        Assert.False(UIScreenLock.HasInstance);
    }

    [Fact]
    public void A_house_that_hangs_up_on_everybody_keeps_nobody_waiting()
    {
        Until(() => IsAsked);
        var house = HangUp();
        HallConnector.Instance.InitAddrInfo(house);
        Press("Hall_Enter");
        Until(() => IsAsked);
        Assert.Equal((Texts.Get("NetworkError"), false), (UIPopupDialog.Instance.Msg.Text, UIScreenLock.HasInstance));

        var told = false;
        BattleConnector.Instance.Login(new(Msg.PVPMODE.Normal, 1, house, house), (reply, result) => told = (reply, result) == (null, 0));
        Until(() => told);
    }

    [Fact]
    public void Whoever_comes_next_is_not_shown_what_somebody_else_has_won()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => GameStuff.GameContext is { Started: true });
        CutShort();
        Until(() => HallEvalState.EvalData != null);
        Assert.True(BattleState.IsInstanceActive);
        HallState.ForceEnterState = HallEmptyState.Name;
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => IsAsked);
        Profile.ChooseNew();
        EnterHall("Tallow");
        Assert.False(UIBattleResultTeam.HasInstance);
    }

    [Fact]
    public void Counters_tell_the_truth_when_the_link_was_lost_while_coins_were_on_their_way()
    {
        EnterHall("Wick");
        EmailDataMgr.Instance.ReqCanGetEmailAward();
        Until(() => UIPopupAward.HasInstance);
        SignInAgain();
        HallState.ClosePopups();
        Until(() => !UIPopupManager.Instance.HasPopup);
        var money = SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money);
        Assert.Equal(money.Value, money.ShowValue);
    }

    [Fact]
    public void What_somebody_wanted_before_he_left_is_not_done_for_whoever_comes_next()
    {
        EnterHall("Wick");
        foreach (var friend in Neighbours.Instance.People)
            SelfPlayerInfo.Instance.ReqFollow(friend.Id);
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => IsAsked);
        Profile.ChooseNew();
        EnterHall("Tallow");
        var follows = SelfPlayerInfo.Instance.FollowList.Count;
        Frames(300);
        Assert.Equal(follows, SelfPlayerInfo.Instance.FollowList.Count);
    }

    [Fact]
    public void Whoever_leaves_just_when_his_battle_is_ready_is_not_drawn_into_it()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => BattleConnector.Instance.Callback != null);
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => IsAsked && BattleConnector.Instance.Callback == null);
        Frames(5);
        Assert.False(BattleState.IsInstanceActive || UIPopupDialog.IsVisable || BattleConnector.Instance.TcpNetwork.Connected);
    }

    [Theory]
    [InlineData(nameof(HallNewPvpMatchState))]
    [InlineData(nameof(HallPveMatchState))]
    public void Whoever_waits_alone_in_a_room_is_still_there_when_the_link_is_back(string room)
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
    public void Whoever_hears_that_the_house_closes_is_not_asked_then_whether_it_is_open()
    {
        EnterHall("Wick");
        HallConnector.Instance.InitAddrInfo(HangUp());
        Hear(Link, new Msg.CSNtfKickOff { Reason = Msg.REASON.ServerStoping });
        Until(() => IsAsked);
        Assert.Equal(Texts.Get("Login_HouseClosed"), UIPopupDialog.Instance.Msg.Text);
    }

    [Fact]
    public void Whoever_is_no_longer_let_in_is_told_so()
    {
        EnterHall("Wick");
        var no = new CSTcpMsg();
        no.Head.MsgId = Msg.CSMsgID.RspLogin;
        no.Rsp.ErrCode = Msg.RESULT.AuthenticFail;
        Link.HandleMsg(no.Head.MsgId, no);
        Until(() => IsAsked);
        Assert.StartsWith(Texts.Get("LoginFail"), UIPopupTips.Instance.Msg.Text);
    }

    [Fact]
    public void A_vote_whose_end_he_has_not_seen_keeps_nobody_from_his_next_battle()
    {
        EnterHall("Wick");
        Hear(Link, new Msg.CSNtfVoteMapStart { Maps = { Msg.MAPTYPE.Flag, Msg.MAPTYPE.Football } });
        Hear(Link, new Msg.CSNtfVoteMapEnd { Map = Msg.MAPTYPE.Flag });
        Frames(2);
        UIMapVote.Instance.Close();
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        Until(() => BattleState.IsInstanceActive);
    }

    [Fact]
    public void Whoever_waits_for_the_others_before_a_battle_is_asked_when_its_house_is_gone()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => BattleLoadingState.IsInstanceActive);
        HomeHost.Instance.Enabled = false;
        Until(() => UIPopupDialog.IsVisable);
        Assert.True(BattleLoadingState.IsInstanceActive);
        Press("Battle_Leave");
        Until(() => HallState.IsInstanceActive);
    }

    [Fact]
    public void A_battle_on_a_map_that_is_missing_here_keeps_nobody_waiting()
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
        _door.Dispose();
        base.Dispose();
    }

    /// <summary>Answers the address of a server that lets everybody in, and says nothing.</summary>
    private string HangUp()
    {
        _door.Start();
        _ = Task.Run(async () =>
        {
            while (true)
                (await _door.AcceptTcpClientAsync()).Dispose();
        });
        return _door.LocalEndpoint.ToString()!;
    }
}
