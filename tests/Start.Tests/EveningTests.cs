using Skirmish.Home;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The game as it starts, with its own server inside.</summary>
public sealed class EveningTests : HomeTest
{
    private static long Money => SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);

    private static string Owned => string.Join(", ",
        Holding.Kinds.Select(kind => $"{kind.Key} {kind.Value.Count(0)}").Append($"{SelfPlayerInfo.Instance.UserName}")
            .Concat(RoleDataMgr.Instance.ValidRoles.Select(role => $"{role}")).Append($"{SelfPlayerInfo.Instance.PlayerInfo[Msg.MAPTYPE.Null]}"));

    [Fact]
    public void A_newcomer_says_his_name_buys_and_plays_and_all_of_it_is_still_so_when_he_comes_again()
    {
        EnterHall("Wick");
        Assert.Equal(("Wick", "5\u00A0000"), (UIHallMain.Instance.Player.PlayerName!.Text, UIHallMain.Instance.SceneNode.GetBelow<CurrencyCounter>()!.Value.Text));

        var fighter = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0];
        SelfPlayerInfo.Instance.ReqBuyRole(fighter.ID, Msg.ITEMTYPE.Money);
        Until(() => fighter.IsOwn);
        var money = Money;

        Press("Hall_Play");
        PlayBattle();
        Assert.True(Money > money);
        Assert.Equal(Util.NumberToString(Money), UIHallMain.Instance.SceneNode.GetBelow<CurrencyCounter>()!.Value.Text);

        var owned = Owned;
        var told = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => told = reply is { Rsp.ErrCode: 0 });
        Until(() => told);
        Assert.Equal(owned, Owned);
    }

    [Fact]
    public void When_the_house_closes_and_another_window_opens_it_the_player_goes_on_where_he_was()
    {
        ComeIn();
        var files = FileDownloadMgr.Instance.CDNBaseUrl;
        OpenHouseAnew();
        Assert.True(UISetUserName.HasInstance);

        // Battles to watch, and pictures, come from there too.
        Until(() => FileDownloadMgr.Instance.CDNBaseUrl != files);
    }

    [Fact]
    public void Whoever_looks_for_others_while_that_happens_goes_on_looking()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        Until(() => SelfPlayerInfo.Instance.MatchingInfo.IsMathcing);
        OpenHouseAnew();
        PlayBattle();
    }

    [Fact]
    public void Several_people_share_a_machine_and_each_finds_his_own_things()
    {
        EnterHall("Tallow");
        GoToDoor();
        Press("Profile_Other");
        Until(() => UIProfiles.HasInstance);
        Frames(2);
        Press("Profile_New");
        Until(() => UISetUserName.HasInstance);
        Frames(2);

        // He did not mean to be somebody new. In other tests there were others of his name: he stands last.
        Press("Profile_Other");
        Until(() => UIProfiles.HasInstance);
        Frames(2);
        Pointers.Click(UIProfiles.Instance.SceneNode.GetAllBelow<Label>().Last(label => label.Text == "Tallow").SceneNode);
        Until(() => UIHallMain.HasInstance);
        Assert.Equal("Tallow", SelfPlayerInfo.Instance.UserName);
    }

    [Fact]
    public void A_server_that_never_answers_a_sign_in_keeps_nobody_at_the_door()
    {
        ComeIn();
        var isTold = false;
        HomeHost.Instance.Enabled = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => isTold = reply == null);
        Until(() => UIPopupDialog.HasInstance);
        Assert.Equal(Texts.Get("Login_NoAnswer"), UIPopupDialog.Instance.Msg.Text);
        Assert.False(isTold);
        Press("Cancel");
        Assert.True(isTold);
        Assert.False(UIScreenLock.HasInstance);
        HomeHost.Instance.Enabled = true;
    }

    private void GoToDoor()
    {
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
    }

    [Fact]
    public void Accounts_that_cannot_be_read_are_left_alone_and_the_player_hears_of_it()
    {
        ComeIn();
        HomeHost.DestroyInstance();
        var file = Path.Combine(House.FullName, "home.db");
        File.WriteAllText(file, "No accounts, but a long letter to the baker.");
        HomeHost.Prepare(House, friendsMayCome: false);
        HomeHost.CreateInstance();
        Until(() => UIPopupDialog.HasInstance && UIPopupDialog.Instance.Msg.Text == Texts.Get("Login_Damaged"));
        Assert.Single(Troubles.Take());
        Assert.StartsWith("No accounts", File.ReadAllText(file), StringComparison.Ordinal);

        // Somebody has put them in order.
        File.Delete(file);
        Until(() => HomeHost.Instance.Home != null);
        Press("Ok");
        Frames(10);
        Press("Hall_Enter");
        Until(() => UISetUserName.HasInstance);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_was_in_a_house_opens_the_next_one_to_the_same_friends_and_whoever_comes_while_it_closes_does_not(bool wasIn)
    {
        HomeHost.DestroyInstance();
        using (var other = HomeServer.Open(House, open: true)!)
        {
            HomeHost.Prepare(House, friendsMayCome: false);
            HomeHost.CreateInstance();
            Scheduler.Instance.AddFrameTask(other.Update);
            if (wasIn)
                EnterHall("Wick");
            Scheduler.Instance.RemoveTask(other.Update);
        }
        Until(() => HomeHost.Instance.Home != null);
        Assert.Equal(wasIn, HomeServer.IsForFriends(House));
    }

    private void OpenHouseAnew()
    {
        HomeHost.DestroyInstance();
        Until(() => !HallConnector.Instance.HallNetwork.Logined);
        HomeHost.Prepare(House, friendsMayCome: false);
        HomeHost.CreateInstance();
        Until(() => HallConnector.Instance.HallNetwork.Logined);
    }
}
