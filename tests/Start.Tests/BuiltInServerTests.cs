using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The whole game with its built-in server.</summary>
public sealed class BuiltInServerTests : ServerTest
{
    private static long Money => SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);

    private static string Owned => string.Join(", ",
        ItemStorage.Kinds.Select(kind => $"{kind.Key} {kind.Value.Count(0)}").Append($"{SelfPlayerInfo.Instance.UserName}")
            .Concat(RoleDataMgr.Instance.ValidRoles.Select(role => $"{role}"))
            .Append($"{SelfPlayerInfo.Instance.PlayerInfo[Msg.MAPTYPE.Null]}"));

    [Fact]
    public void A_new_players_name_purchases_and_battles_are_kept_after_a_restart()
    {
        EnterHall("Wick");
        Assert.Equal(("Wick", "5\u00A0000"),
        (UIHallMain.Instance.Player.PlayerName!.Text, UIHallMain.Instance.SceneNode.GetBelow<CurrencyCounter>()!.Value.Text));

        var fighter = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0];
        SelfPlayerInfo.Instance.ReqBuyRole(fighter.ID, Msg.ITEMTYPE.Money);
        Until(() => fighter.IsOwn);
        var money = Money;

        Press("Hall_Play");
        PlayBattle();
        Assert.True(Money > money);
        Assert.Equal(Util.NumberToString(Money), UIHallMain.Instance.SceneNode.GetBelow<CurrencyCounter>()!.Value.Text);

        var owned = Owned;
        var isDone = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => isDone = reply is { Rsp.ErrCode: 0 });
        Until(() => isDone);
        Assert.Equal(owned, Owned);
    }

    [Fact]
    public void The_player_continues_when_another_window_takes_over_the_server()
    {
        LogIn();
        var files = FileDownloadMgr.Instance.CDNBaseUrl;
        RestartServer();
        Assert.True(UISetUserName.HasInstance);

        // Replays and pictures must be downloaded from the new server, too.
        Until(() => FileDownloadMgr.Instance.CDNBaseUrl != files);
    }

    [Fact]
    public void Matchmaking_continues_when_another_window_takes_over_the_server()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => SelfPlayerInfo.Instance.MatchingInfo.IsMathcing);
        RestartServer();
        PlayBattle();
    }

    [Fact]
    public void The_player_returns_to_the_room_even_if_the_server_has_given_their_place_away()
    {
        EnterHall("Wick");
        var (ada, team, server) = (ConnectFriend("ada"), SelfPlayerInfo.Instance.TeamInfo, ServerHost.Instance.Server!);
        ada.Send(new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Normal });
        Until(() => ada.Last<Msg.CSRspTeamGame>() != null);
        team.ReqJoinTeam(ada.Last<Msg.CSRspTeamGame>()!.TeamId);
        Until(() => team.IsValid && HallNewPvpMatchState.IsInstanceActive);

        var player = server.Find(SelfPlayerInfo.Instance.UserId)!;
        HallConnector.Instance.HallNetwork.Disconnect();
        TeamRequests.Leave(player);
        Until(() => server.Teams.Of(player.Id) != null && HallConnector.Instance.HallNetwork.Logined);
        Frames(30);
        Assert.Equal((2, true), (team.PlayerIdList.Count, HallNewPvpMatchState.IsInstanceActive));
    }

    [Fact]
    public void Several_accounts_on_one_machine_are_separate()
    {
        EnterHall("Tallow");
        LogOut();
        Press("Profile_Other");
        Until(() => UIProfiles.HasInstance);
        Frames(2);
        Press("Profile_New");
        Until(() => UISetUserName.HasInstance);
        Frames(2);

        // The player has created another account by mistake, and goes back. Other tests may have used the same name, so this account is the
        // last one of that name.
        Pointers.Click(UISetUserName.Instance.SceneNode.GetAllBelow<Button>().First().SceneNode);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        Assert.Equal(Texts.Get("LoginWay_Guest", "Tallow"), UILogin.Instance.TxtLastLoginChannel.Text);
        Press("Profile_Other");
        Until(() => UIProfiles.HasInstance);
        Frames(2);
        Pointers.Click(UIProfiles.Instance.SceneNode.GetAllBelow<Label>().Last(label => label.Text == "Tallow").SceneNode);
        Until(() => UIHallMain.HasInstance);
        Assert.Equal("Tallow", SelfPlayerInfo.Instance.UserName);
    }

    [Fact]
    public void A_login_without_a_reply_can_be_cancelled()
    {
        LogIn();
        var isCancelled = false;
        ServerHost.Instance.Enabled = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => isCancelled = reply == null);
        Until(() => UIPopupDialog.HasInstance);
        Assert.Equal(Texts.Get("Login_NoAnswer"), UIPopupDialog.Instance.Msg.Text);
        Assert.False(isCancelled);
        Press("Cancel");
        Assert.True(isCancelled);
        Assert.False(UIScreenLock.HasInstance);
        ServerHost.Instance.Enabled = true;
    }

    private void LogOut()
    {
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
    }

    [Fact]
    public void A_damaged_account_file_is_reported_and_not_overwritten()
    {
        LogIn();
        ServerHost.DestroyInstance();
        var file = Path.Combine(ServerFolder.FullName, "home.db");
        File.WriteAllText(file, "No accounts, but a long letter to the baker.");
        ServerHost.Prepare(ServerFolder, isOpenToFriends: false);
        ServerHost.CreateInstance();
        Until(() => UIPopupDialog.HasInstance && UIPopupDialog.Instance.Msg.Text == Texts.Get("Login_Damaged"));
        Assert.Single(LoggedErrors.Take());
        Assert.StartsWith("No accounts", File.ReadAllText(file), StringComparison.Ordinal);

        // The damaged file has been repaired.
        File.Delete(file);
        Until(() => ServerHost.Instance.Server != null);
        Press("Ok");
        Frames(10);
        Press("Hall_Enter");
        Until(() => UISetUserName.HasInstance);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_server_that_was_open_to_friends_is_reopened_to_them_only_by_connected_players(bool wasLoggedIn)
    {
        ServerHost.DestroyInstance();
        using (var otherServer = GameServer.Open(ServerFolder, open: true)!)
        {
            ServerHost.Prepare(ServerFolder, isOpenToFriends: false);
            ServerHost.CreateInstance();
            Scheduler.Instance.AddFrameTask(otherServer.Update);
            if (wasLoggedIn)
                EnterHall("Wick");
            Scheduler.Instance.RemoveTask(otherServer.Update);
        }
        Until(() => ServerHost.Instance.Server != null);
        Assert.Equal(wasLoggedIn, GameServer.IsForFriends(ServerFolder));
    }

    [Fact]
    public void The_player_is_reconnected_as_soon_as_another_window_has_taken_over_the_server()
    {
        EnterHall("Wick");
        ServerHost.DestroyInstance();

        // After its quick attempts, the client only tries again every ten seconds.
        Until(() => HallConnector.Instance is { ReloginCnt: > 2, HallNetwork.State: NetworkState.Disconnected });
        using var otherServer = GameServer.Open(ServerFolder)!;
        ServerHost.Prepare(ServerFolder, isOpenToFriends: false);
        ServerHost.CreateInstance();
        UntilSoon(() =>
        {
            otherServer.Update();
            return otherServer.Players.Any();
        });
    }

    private void RestartServer()
    {
        ServerHost.DestroyInstance();
        Until(() => !HallConnector.Instance.HallNetwork.Logined);
        ServerHost.Prepare(ServerFolder, isOpenToFriends: false);
        ServerHost.CreateInstance();
        Until(() => HallConnector.Instance.HallNetwork.Logined);
    }
}
