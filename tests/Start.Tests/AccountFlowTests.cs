/*
 * Drives the client against a server in the same process and checks what becomes of a player's
 * choices, keys, letters and connection. A test acts by pressing buttons or by calling the
 * client's singletons directly, then polls with Until, because replies come in later frames. Where
 * the screen can't show the outcome, the test looks into the server's own store through HomeHost.
 * Described and ComeAgain belong together: one turns the player's state into a line of text, the
 * other logs in again so that the line can be compared.
 */
using System.Reflection;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>What a player sets and who he is, told to the server and found again the next time.</summary>
public sealed class AccountFlowTests : HomeTest
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>
    /// Eleven values in a fixed order, which the expected strings in the first test must follow.
    /// The blacklist is joined by spaces, so a single entry prints as the bare name and an entry
    /// stored twice would show.
    /// </summary>
    private static string Described => string.Join(" | ",
        Self.UserName, Self.NicknameChangeCount, Self.PlayerInfo.PortraitId, Self.PlayerInfo.PictureFrameId, Self.PlayerInfo.Sign,
        Self.GetSetting(Msg.SETTYPE.Attacktype), Self.ConsentUsage, string.Join(' ', Self.Blacklist), Self.FollowList.Contains("Crumb"),
        Self.PlayerInfo.IsUnlikeMode((int)Msg.MAPTYPE.Football), Self.GetAttrValue(PlayerAttrType.Money));

    [Fact]
    public void Who_the_player_is_and_what_he_chose_is_the_same_when_he_comes_again()
    {
        EnterHall("Wick");
        const string friend = "Crumb";
        Welcome(friend);
        // The space does not survive: the name is expected back as "CandleWick".
        Self.ModifyUserNameReq("Candle Wick");
        Self.ChangePortraitReq(2);
        Self.ChangePicFrameReq(1);
        Self.ReqModifySign("Mind the gap.");
        Self.ReqModifySetting(Msg.SETTYPE.Attacktype, 0);
        Self.UpdateUserSetting("Usage", "1");
        Self.ReqSetModePreference(new Dictionary<int, bool> { [(int)Msg.MAPTYPE.Football] = true });
        Self.ReqFollow(friend);
        // The follow has to be in the list before it is withdrawn, otherwise the False expected
        // below would prove nothing about unfollowing.
        Until(() => Self.FollowList.Contains(friend));
        Self.ReqUnfollow(friend);
        Self.ReqAddToBlacklist(friend);
        // The requests above were sent without waiting for replies. Waiting for the blacklist
        // alone could leave the mode preference on its way, and the comparison would then run too
        // early.
        Until(() => Self.Blacklist.Contains(friend) && !Server.IsPending(Msg.CSMsgID.ReqSetMaptypeUnlike));
        Assert.Equal($"CandleWick | 2 | 2 | 1 | Mind the gap. | 0 | True | {friend} | False | True | 4500", Described);
        ComeAgain();
        Assert.Equal($"CandleWick | 2 | 2 | 1 | Mind the gap. | 0 | True | {friend} | False | True | 4500", Described);
    }

    [Fact]
    public void Nobody_wears_what_is_not_his_or_takes_a_name_that_somebody_has()
    {
        EnterHall("Wick");
        // Each callback records whether it got a reply at all; a refused request calls back with
        // null and so adds false.
        var told = new List<bool>();
        Self.ChangePortraitReq(5, reply => told.Add(reply != null));
        Self.ChangePicFrameReq(PlayerInfo.VipFrame, reply => told.Add(reply != null));
        Self.ModifyUserNameReq(Neighbours.Instance.People[0].Name, reply => told.Add(reply != null));
        // Counting the answers makes the wait independent of the order in which they arrive, and
        // the order does not matter below either, as all three must be false.
        Until(() => told.Count == 3);
        Assert.Equal([false, false, false], told);
        Assert.Equal(("Wick", 1u), (Self.UserName, Self.PlayerInfo.PortraitId));
    }

    [Fact]
    public void Whoever_signs_out_is_at_the_title_and_comes_in_again_with_one_press()
    {
        EnterHall("Wick");
        HallState.Go(HallSettingsState.Name);
        Frames(2);
        Press("BtnAccount_1");
        Frames(2);
        Press("BtnAccount_2");
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        // The negated "or" demands both: the player is logged out and the settings window is gone.
        Assert.False(Self.Logined || UISettings.HasInstance);
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        Assert.Equal("Wick", Self.UserName);
    }

    [Fact]
    public void A_key_leads_from_another_machine_to_everything_that_is_his()
    {
        EnterHall("Wick");
        HallState.Go(HallBindAccountState.Name);
        Frames(2);
        Press("Account_Key_New");
        Until(() => UIHallBindAccount.Instance.ObjKey.ActiveSelf);
        // The key is copied while its window is open, because the next press signs the player out
        // and leads back to the title.
        var key = UIHallBindAccount.Instance.TxtKey.Text;
        Press("BtnAccount_2");
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);

        // Another machine has another secret, and knows nobody.
        Profile.ChooseNew();
        Profile.RenewSecret();
        Show("NO-SUCH-KEY-AT-ALL-HERE");
        // The login buttons were active before the attempt too, so they alone would not show that
        // it is over; the rejected key must also have been cleared.
        Until(() => Profile.Key == "" && UILogin.Instance.LoginBtnsNode.Active);
        Assert.False(Self.Logined);
        // The key is given in lower case to show that its spelling may differ from the one
        // displayed.
        Show(key.ToLowerInvariant());
        Until(() => UIHallMain.HasInstance);
        Assert.Equal("Wick", Self.UserName);

        // After this logout a single press must be enough: the machine remembers the account that
        // the key opened, and nobody types the key again.
        OnlineState.ProcessLogout(platformLogout: true);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        Assert.Equal("Wick", Self.UserName);

        // Needs the title screen. It confirms with the last button found below the popup, so a
        // button added after that one would be clicked instead.
        static void Show(string key)
        {
            Press("Profile_Other");
            Frames(2);
            Press("Profile_Key");
            Frames(2);
            UIPopupKey.Instance.Input.Text = key;
            Pointers.Click(UIPopupKey.Instance.SceneNode.GetAllBelow<Button>().Last().SceneNode);
        }
    }

    [Fact]
    public void A_key_is_asked_about_even_on_a_machine_where_nobody_has_ever_played()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        // Both stored settings and the id held in the private static field have to go, as a
        // remembered id would still name a player. Renaming the field makes GetField return null,
        // and the test then stops here with an exception.
        Settings.Remove("Profile");
        Settings.Remove("Profiles");
        typeof(Profile).GetField("_id", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, null);
        Pointers.Click(UILogin.Instance.TxtOthers.SceneNode);
        Frames(2);
        UIPopupKey.Instance.Input.Text = "NO-SUCH-KEY-AT-ALL-HERE";
        Pointers.Click(UIPopupKey.Instance.SceneNode.GetAllBelow<Button>().Last().SceneNode);
        // Waits for either outcome, so that a wrongly opened name prompt fails at the assertion
        // instead of using up the wait.
        Until(() => UIPopupTips.IsVisable || UISetUserName.HasInstance);
        Assert.False(UISetUserName.HasInstance);
    }

    /// <summary>
    /// Produces a state in which the server has stored a second secret while the client, never
    /// having handled the answer, already holds a third. The login must still succeed.
    /// </summary>
    [Fact]
    public void Whoever_asks_for_a_key_once_more_before_the_house_has_answered_still_comes_in()
    {
        EnterHall("Wick");
        var (link, house) = (HallConnector.Instance.HallNetwork, HomeHost.Instance.Home!);
        var account = house.Store.Get<Skirmish.Home.Account>(Self.UserId);
        var known = account.SecretHash;
        Profile.RenewSecret();
        link.Disconnect();
        // The login request with the renewed secret has to be under way before the server is
        // driven on its own.
        Until(() => link.IsWaittingMsg(Msg.CSMsgID.ReqLogin));
        // Only the server is updated in this loop, no client frame runs, so the new hash is stored
        // before the client can deal with the reply. The loop relies on the store handing out the
        // same object that the login changes.
        while (account.SecretHash == known)
            house.Update();

        link.Disconnect();
        Profile.RenewSecret();
        // Ends on failure as well: if the client gives up, the online state goes away and the
        // assertion reports it.
        Until(() => link.Logined || !OnlineState.IsInstanceActive);
        Assert.True(OnlineState.IsInstanceActive);
    }

    [Fact]
    public void A_letter_that_lay_open_while_the_link_was_lost_is_emptied_once()
    {
        EnterHall("Wick");
        HallState.Go(HallEmailState.Name);
        Frames(2);
        // The popup keeps the mail object from before the disconnect, while the list is asked for
        // again after the new login. Taking the contents must work across that gap.
        UIPopupEmail.Show(EmailDataMgr.Instance.GetEmailList(eEmailType.System).Find(mail => mail.CanGet)!);
        HallConnector.Instance.HallNetwork.Disconnect();
        Until(() => HallConnector.Instance.HallNetwork.Logined && EmailDataMgr.Instance.GetEmailList(eEmailType.System).Count > 0);
        Frames(2);
        Press("Email_Take");
        Until(() => UIPopupAward.HasInstance);
        // The button to take the contents is hidden and the note that they were taken is shown.
        Assert.Equal((false, true), (UIPopupEmail.Instance.BtnFun.ActiveSelf, UIPopupEmail.Instance.TxtGot.ActiveSelf));
    }

    [Fact]
    public void A_letter_to_the_makers_lies_with_whoever_keeps_the_house()
    {
        // Ampersand, percent sign, line break, umlauts and an emoji would each come out changed if
        // the text were escaped or encoded wrongly on its way.
        const string words = "More cheese & fewer bells, 100%!\nÄöü 🧀";
        EnterHall("Wick");
        UIFeedback.Open();
        Frames(2);
        UIFeedback.Instance.Input.Text = words;
        Press("Questionnaire_Send");
        Until(() => !UIFeedback.HasInstance);
        var letter = Assert.Single(HomeHost.Instance.Home!.Store.All<Skirmish.Home.Letter>());
        Assert.Equal((Self.UserId, words), (letter.From, letter.Words));
        Assert.False(Self.IsFBExpired);

        // The service may know nothing of him any more.
        Self.FBToken = "forgotten";
        UIFeedback.Open();
        Frames(2);
        UIFeedback.Instance.Input.Text = words;
        Press("Questionnaire_Send");
        // The first press meets a token the service does not know and leaves the window open. Once
        // the screen lock is gone, the same button is pressed again, and the closing window shows
        // that this attempt got through.
        Until(() => !UIScreenLock.HasInstance);
        Press("Questionnaire_Send");
        Until(() => !UIFeedback.HasInstance);
    }

    [Fact]
    public void Whoever_comes_in_elsewhere_is_told_so_here_and_whoever_was_idle_comes_back_by_himself()
    {
        EnterHall("Wick");
        HallState.Go(HallSettingsState.Name);
        Frames(2);
        Dismiss(Msg.REASON.Inactive);
        // The link still counts as logged in right after the kick. Without this wait the next one
        // could succeed before the connection was lost.
        Until(() => !HallConnector.Instance.HallNetwork.Logined);
        Until(() => HallConnector.Instance.HallNetwork.Logined);
        Assert.True(UISettings.HasInstance);

        Dismiss(Msg.REASON.Relogin);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        Assert.Equal((false, Texts.Get("Login_Elsewhere")), (UISettings.HasInstance, UIPopupDialog.Instance.Msg.Text));

        // Cuts the connection from the server's side; the player must be logged in there, or Find
        // has no session to return.
        static void Dismiss(Msg.REASON reason) => HomeHost.Instance.Home!.Find(Self.UserId)!.Peer.Disconnect(reason);
    }

    [Fact]
    public void Whoever_is_sent_away_before_he_is_in_hears_that_nothing_comes_of_it()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        var (link, hears) = (HallConnector.Instance.HallNetwork, false);
        // The flag turns true only for a callback with null, so neither silence nor a genuine
        // reply can satisfy the test.
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => hears = reply == null);
        Until(() => link.Connected);
        Hear(link, new Msg.CSNtfKickOff());
        // Checked without a wait: the callback must have run by the time the kick has been
        // handled.
        Assert.True(hears);
        Assert.False(UIScreenLock.HasInstance);
    }

    [Fact]
    public void The_question_whether_to_try_a_battle_again_is_forgotten_when_he_gets_in()
    {
        EnterHall("Wick");
        // A battle login without a reply is simulated, which must open the question at once.
        BattleState.Instance!.OnLoginResult(null, 0);
        Assert.True(UIPopupDialog.IsVisable);
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        Until(() =>
        {
            // Asserting inside the condition ends the test at the first poll that finds the player
            // offline, not when the wait runs out.
            Assert.True(OnlineState.IsInstanceActive);
            return BattleRunState.IsInstanceActive;
        });
        Assert.False(UIPopupDialog.IsVisable);
    }

    [Fact]
    public void When_the_game_ends_the_other_windows_of_this_machine_are_told_to_look_for_the_next_house()
    {
        EnterHall("Wick");
        var ada = Welcome("ada");
        Frame.Quit();
        // Until a kick arrives, Last gives null and the comparison is simply false, so the polling
        // goes on.
        Until(() => ada.Last<Msg.CSNtfKickOff>()?.Reason == Msg.REASON.RedirectHallServer);
    }

    /// <summary>
    /// Logs in from within the running client, without going through the title screen. A null reply
    /// or an error code other than 0 leaves the flag false, so a refused login ends in a failed
    /// wait.
    /// </summary>
    private void ComeAgain()
    {
        var told = false;
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => told = reply is { Rsp.ErrCode: 0 });
        Until(() => told);
    }
}
