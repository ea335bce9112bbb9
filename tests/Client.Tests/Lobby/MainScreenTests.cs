/*
 * Runs the lobby against the built-in server, with further players connected as friends who send
 * raw messages. The tests act through the client or through a friend, wait until the screen or the
 * data has followed, and compare what is visible. Where a test needs a certain account state, it
 * changes the server's record and logs in again, since the client gets its data from the login.
 */
using Skirmish.Client.Tests.Start;
using Skirmish.Backend;

namespace Skirmish.Client.Tests.Lobby;

/// <summary>The lobby with several players, checked by what the screen shows.</summary>
public sealed class MainScreenTests : ServerTest
{
    private const uint Marble = 1003;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;
    /// <summary>
    /// Room replaces this id by "you", so that the expected texts do not depend on it.
    /// </summary>
    private static string You => SelfPlayerInfo.Instance.UserId;

    /// <summary>The players in the room, with their visible state.</summary>
    private static string Room => string.Join(", ",
        from seat in UIHallNewPvpMath.Instance.SceneNode.GetAllBelow<UIRoomGridItem>()
        where seat.ObjUsr.ActiveSelf
        select seat.Player.UserId.Replace(You, "you") + (seat.OwnerTag.ActiveSelf ? " leads" : "")
            + (seat.ObjReady.ActiveSelf ? " ready" : "") + (seat.KickButton.ActiveSelf ? " can be removed" : ""));

    [Fact]
    public void A_room_shows_ready_players_and_only_the_captain_can_remove_members()
    {
        EnterHall("Wick");
        var (pip, ada) = (ConnectFriend("pip"), ConnectFriend("ada"));
        pip.Send(new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Normal });
        Until(() => pip.Last<Msg.CSRspTeamGame>() != null);
        var room = pip.Last<Msg.CSRspTeamGame>()!.TeamId;
        Team.ReqJoinTeam(room);
        Until(() => UIHallNewPvpMath.HasInstance);
        ada.Send(new Msg.CSReqJoinTeam { TeamId = room });
        // You are ready right after joining through the client, whereas ada only sends the bare
        // request and has to report ready separately.
        WaitFor("pip leads ready, you ready, ada");
        ada.Send(new Msg.CSReqTeamReady { Id = "ada", IsReady = true });
        WaitFor("pip leads ready, you ready, ada ready");

        ada.Send(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqLeaveTeam });
        WaitFor("pip leads ready, you ready");
        ada.Send(new Msg.CSReqJoinTeam { TeamId = room });
        // Ada was ready before she left, but coming back starts without it.
        WaitFor("pip leads ready, you ready, ada");
        pip.Send(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqLeaveTeam });
        // The lead passes to you, who joined before ada came back. Only now does her seat show the
        // button for removal, because nobody but the captain sees it.
        WaitFor("you leads ready, ada can be removed");

        void WaitFor(string expected)
        {
            // The wait gives up after 5 units of Clock.RealTime, so that a mismatch reaches the
            // assertion, which then reports the room as it really was.
            var end = Clock.RealTime + 5;
            Until(() => Room == expected || Clock.RealTime > end);
            Assert.Equal(expected, Room);
        }
    }

    [Fact]
    public void New_followers_are_counted_until_the_list_is_opened()
    {
        EnterHall("Wick");
        Assert.Empty(Badge<Image>());
        ConnectFriend("pip").Send(new Msg.CSReqFollowPlayer { Id = You });
        Until(() => Badge<Image>().Count > 0);
        // The image tells that the badge is there, the label how many followers it counts.
        Assert.Equal("1", Assert.Single(Badge<Label>()).Text);
        // Opening the list marks the follower as seen. The main screen has to be opened again
        // afterwards, because the badge is looked up there.
        HallState.Go(HallFriendsState.Name);
        Frames(2);
        HallState.GoBack();
        Frames(2);
        Assert.Empty(Badge<Image>());

        static List<T> Badge<T>() where T : Component => UIHallMain.Instance.SceneNode.GetAllBelow<UIState>()
            .Single(mark => mark.DCType == eDataCheckType.NewFollower).SceneNode.GetAllBelow<T>();
    }

    [Fact]
    public void Profile_cards_are_complete_as_soon_as_they_open()
    {
        EnterHall("Wick");
        foreach (var neighbour in Neighbours.Instance.People.Take(3))
        {
            UIHallPlayerInfo.Show(neighbour.Id);
            // An open card alone proves nothing. The Game flag tells that this part of the profile
            // has been filled in.
            UntilSoon(() => UIHallPlayerInfo.PlayerInfo.Mask.HasFlag(PlayerInfoMask.Game));
        }
    }

    [Fact]
    public void A_draw_costs_no_rating_and_lists_both_teams()
    {
        EnterHall("Wick");
        // 500 is a round starting value for the rating, set in the server's account and passed on
        // to the client by the login below.
        var login = ServerHost.Instance.Server!.Store.Get<Account>(You).Login;
        (login.Stat.MMR, login.Stat.MaxMMR) = (500, 500);
        LogInAgain();
        ServerHost.Instance.Server.Matchmaking.ForcedMap = Marble;
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeRank);
        Until(() => GameStuff.GameContext is { Started: true });
        // False sorts before true, so the own team comes first, as on the result page. ToList
        // takes the names now, before the battle ends, and sorting them makes the order within a
        // team irrelevant.
        var sides = GameStuff.GameContext!.PlayerMgr.TeamList.OrderBy(team => team.CampId != GameStuff.HostCamp)
            .Select(team => team.PlayerList.Select(player => player.UserName).Order()).ToList();
        EndBattleNow();
        Until(() => UIBattleEndDraw.HasInstance);
        SkipResultBanner();
        Until(() => UIBattleResultTeam.HasInstance);
        Frames(2);
        var page = UIBattleResultTeam.Instance;
        Assert.Equal(Texts.Get("Battle_Drawn"), page.Outcome.Words.Text);
        Assert.Equal(sides, page.Sides.Select(
            side => side.SceneNode.GetAllBelow<UIBattleResultItem>().Select(row => row.TxtName.Text).Order()));

        // The best player gets a small bonus.
        Assert.InRange(login.Stat.MMR, 500u, 505u);
        // The client must show the same rating as the server has stored.
        Assert.Equal(login.Stat.MMR, SelfPlayerInfo.Instance.PlayerInfo.MedalCount);
    }
}
