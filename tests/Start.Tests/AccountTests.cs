/*
 * Checks how accounts behave between client and server: stored settings, names, keys for other
 * machines, consent, feedback, kicks and saving on exit. Tests send requests through
 * SelfPlayerInfo or click through the screens, and wait with Until for replies that take some
 * frames. ServerHost gives access to the server's store and sessions, so a test can compare both
 * sides or cut a connection itself. Profile and Settings hold what the machine remembers; tests
 * about another or an empty machine change these first and only then use the title screen.
 */
using System.Reflection;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>The player's settings and profile are stored on the server and restored at the next login.</summary>
public sealed class AccountTests : ServerTest
{
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>
    /// The expected strings rely on this order of eleven values. Booleans print as True or False,
    /// so the last three read "not followed", "mode disliked" and the money left.
    /// </summary>
    private static string Summary => string.Join(" | ",
        Self.UserName, Self.NicknameChangeCount, Self.PlayerInfo.PortraitId, Self.PlayerInfo.PictureFrameId, Self.PlayerInfo.Sign,
        Self.GetSetting(Msg.SETTYPE.Attacktype), Self.ConsentUsage, string.Join(' ', Self.Blacklist), Self.FollowList.Contains("Crumb"),
        Self.PlayerInfo.IsUnlikeMode((int)Msg.MAPTYPE.Football), Self.GetAttrValue(PlayerAttrType.Money));

    [Fact]
    public void Profile_and_settings_are_restored_at_the_next_login()
    {
        EnterHall("Wick");
        const string friend = "Crumb";
        ConnectFriend(friend);
        Self.ModifyUserNameReq("Candle Wick");
        Self.ChangePortraitReq(2);
        Self.ChangePicFrameReq(1);
        Self.ReqModifySign("Mind the gap.");
        Self.ReqModifySetting(Msg.SETTYPE.Attacktype, 0);
        Self.UpdateUserSetting("Usage", "1");
        Self.ReqSetModePreference(new Dictionary<int, bool> { [(int)Msg.MAPTYPE.Football] = true });
        Self.ReqFollow(friend);
        // Unfollowing makes sense only once the follow has arrived; otherwise the False in the
        // summary would hold without any unfollow.
        Until(() => Self.FollowList.Contains(friend));
        Self.ReqUnfollow(friend);
        Self.ReqAddToBlacklist(friend);
        // No callback reports the end of these requests. The blacklist shows that its own has been
        // answered, and the pending check covers the mode preference.
        Until(() => Self.Blacklist.Contains(friend) && !Server.IsPending(Msg.CSMsgID.ReqSetMaptypeUnlike));
        Assert.Equal($"CandleWick | 2 | 2 | 1 | Mind the gap. | 0 | True | {friend} | False | True | 4500", Summary);
        // The new login makes the client take its values from the server again, so an equal
        // summary means that they were stored and not just kept in memory.
        LogInAgain();
        Assert.Equal($"CandleWick | 2 | 2 | 1 | Mind the gap. | 0 | True | {friend} | False | True | 4500", Summary);
    }

    [Fact]
    public void A_signature_can_be_changed_and_deleted()
    {
        EnterHall("Wick");
        UIHallPlayerInfo.Show(Self.PlayerInfo);
        Frames(2);
        var input = UIHallPlayerInfo.Instance.SceneNode.GetAllBelow<UIHallPlayerInfoBasic>().Single().IFSign;
        // The empty text comes last, after a signature that is not empty, so deleting is a real
        // change and the wait cannot succeed beforehand.
        foreach (var sign in (string[])["Mind the gap.", "Mind the cheese.", ""])
        {
            Focus.Set(input.SceneNode);
            input.Text = sign;
            // Setting the text sends nothing by itself here; the field has to lose the focus for
            // the new signature to be submitted.
            Focus.Set(null);
            Until(() => Self.PlayerInfo.Sign == sign);
        }
    }

    [Fact]
    public void Items_that_the_player_does_not_own_and_taken_names_are_rejected()
    {
        EnterHall("Wick");
        var replies = new List<bool>();
        // A rejection reaches the callback as null, so three rejections give three times false, in
        // whatever order they arrive.
        Self.ChangePortraitReq(5, reply => replies.Add(reply != null));
        Self.ChangePicFrameReq(PlayerInfo.VipFrame, reply => replies.Add(reply != null));
        Self.ModifyUserNameReq(Neighbours.Instance.People[0].Name, reply => replies.Add(reply != null));
        Until(() => replies.Count == 3);
        Assert.Equal([false, false, false], replies);
        // Being told "no" is not enough: name and portrait must also still have their old values
        // on the client.
        Assert.Equal(("Wick", 1u), (Self.UserName, Self.PlayerInfo.PortraitId));
    }

    [Fact]
    public void After_a_logout_one_click_on_the_title_screen_logs_in_again()
    {
        EnterHall("Wick");
        HallState.Go(HallSettingsState.Name);
        Frames(2);
        Press("BtnAccount_1");
        Frames(2);
        Press("BtnAccount_2");
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        // Fails if either is still true, the login or the open settings window.
        Assert.False(Self.Logined || UISettings.HasInstance);
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        Assert.Equal("Wick", Self.UserName);
    }

    /// <summary>
    /// Switching to a new id during play must not attach the old name to it, nor take the name from
    /// the old id. The id is remembered first because Profile.Id changes with ChooseNew.
    /// </summary>
    [Fact]
    public void Accounts_keep_their_names_if_the_player_changes_to_another_one_while_playing()
    {
        EnterHall("Wick");
        var wick = Profile.Id;
        Profile.ChooseNew();
        DesktopActivity.SwitchAccount();
        Until(() => UISetUserName.HasInstance);
        Assert.Equal(("Wick", ""), (Profile.NameOf(wick), Profile.NameOf(Profile.Id)));
    }

    [Fact]
    public void Going_back_from_the_choice_of_a_name_on_a_friends_server_keeps_the_players_own_account()
    {
        const string wick = "wick", tallow = "tallow";
        // The other account is saved last, so the expected result cannot come from simply taking
        // the latest one.
        foreach (var id in (string[])[wick, tallow])
            Profile.SaveSummary(new() { role_id = id, role_name = id, role_lvl = "1" });
        Profile.Choose(wick);
        // No new account was begun here, so cancelling has nothing to undo and must leave the
        // chosen id alone.
        Profile.CancelNew();
        Assert.Equal(wick, Profile.Id);
    }

    [Fact]
    public void A_key_opens_the_account_on_another_machine()
    {
        EnterHall("Wick");
        HallState.Go(HallBindAccountState.Name);
        Frames(2);
        Press("Account_Key_New");
        Until(() => UIHallBindAccount.Instance.ObjKey.ActiveSelf);
        var key = UIHallBindAccount.Instance.TxtKey.Text;
        const string publisherId = "PUBLI-SHERS-SECRE-TID22";
        // Binds a second credential to the same account. The wait that follows matters, because
        // the logout could otherwise overtake the request.
        Self.ReqBindAccount(Msg.CHANELTYPE.Pelca, new Dictionary<string, string> { ["TavoId"] = publisherId }, 1);
        Until(() => !Server.IsPending(Msg.CSMsgID.ReqBindAccount));
        Press("BtnAccount_2");
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);

        MoveToAnotherMachine();
        EnterKey("NO-SUCH-KEY-AT-ALL-HERE");
        // The buttons are active before the attempt as well, so the cleared key is what shows that
        // the rejection has been processed.
        Until(() => Profile.Key == "" && UILogin.Instance.LoginBtnsNode.Active);
        Assert.False(Self.Logined);
        // The account's own key is entered in lower case with spaces for dashes, so "AB-CD" would
        // become "ab cd", and must still be recognised. The bound id is entered exactly as it was
        // bound.
        foreach (var credential in (string[])[key.ToLowerInvariant().Replace("-", " "), publisherId])
        {
            // A fresh secret for each round, so that the second credential cannot succeed just
            // because the first has already made this machine known.
            MoveToAnotherMachine();
            EnterKey(credential);
            Until(() => UIHallMain.HasInstance);
            Assert.Equal("Wick", Self.UserName);
            OnlineState.ProcessLogout(platformLogout: true);
            Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        }
        // The last credential stays in use after the logout, so one click is enough and nothing is
        // typed.
        Press("Hall_Enter");
        Until(() => UIHallMain.HasInstance);
        Assert.Equal("Wick", Self.UserName);

        // Another machine has another secret, and no accounts.
        static void MoveToAnotherMachine()
        {
            Profile.ChooseNew();
            Profile.RenewSecret();
        }

        // Works from the title screen only. The confirming button is found by its position, as the
        // last one below the popup, and so depends on the order of the buttons there.
        void EnterKey(string key)
        {
            Press("Profile_Other");
            Frames(2);
            Press("LoginWay_Account");
            Until(() => UIPopupKey.HasInstance);
            UIPopupKey.Instance.Input.Text = key;
            Pointers.Click(UIPopupKey.Instance.SceneNode.GetAllBelow<Button>().Last().SceneNode);
        }
    }

    [Fact]
    public void A_key_can_be_entered_on_a_machine_without_accounts()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        Settings.Remove("Profile");
        Settings.Remove("Profiles");
        // Removing the settings does not touch the id already loaded into this private field, so
        // it is reset by reflection. The name is a plain string: renaming the field breaks this
        // line at run time, not at compile time.
        typeof(Profile).GetField("_id", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, null);
        // Agreed in advance, so that the terms do not come between the click and the prompt for
        // the key.
        UILogin.AgreeTermsOfUse = true;
        Pointers.Click(UILogin.Instance.TxtOthers.SceneNode);
        Until(() => UIPopupKey.HasInstance);
        UIPopupKey.Instance.Input.Text = "NO-SUCH-KEY-AT-ALL-HERE";
        Pointers.Click(UIPopupKey.Instance.SceneNode.GetAllBelow<Button>().Last().SceneNode);
        // Accepts the right and the wrong outcome alike, and leaves it to the assertion to tell
        // them apart.
        Until(() => UIPopupTips.IsVisable || UISetUserName.HasInstance);
        Assert.False(UISetUserName.HasInstance);
    }

    [Fact]
    public void Players_who_have_withdrawn_their_consent_see_the_terms_before_they_log_in()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        UILogin.AgreeTermsOfUse = true;
        // Agreeing first makes this a withdrawal and not merely a consent that was never given.
        UILogin.AgreeTermsOfUse = false;
        Press("Hall_Enter");
        Assert.True(UIPopupUsage.HasInstance);
        Pointers.Click(UIPopupUsage.Instance.Tog.SceneNode);
        // The popup is closed with its box ticked; the login that follows succeeds only if that
        // counts as consent.
        UIPopupUsage.Instance.Close();
        LogIn();
    }

    /// <summary>
    /// Three secrets are involved: the stored one, a second that the server accepts while the
    /// client misses the answer, and a third that the client presents at the next attempt. The
    /// account must open although the server's latest hash belongs to the second.
    /// </summary>
    [Fact]
    public void A_key_works_after_it_was_requested_twice_in_a_row()
    {
        EnterHall("Wick");
        var (link, server) = (HallConnector.Instance.HallNetwork, ServerHost.Instance.Server!);
        var account = server.Store.Get<Skirmish.Backend.Account>(Self.UserId);
        var storedHash = account.SecretHash;
        Profile.RenewSecret();
        link.Disconnect();
        Until(() => link.IsWaittingMsg(Msg.CSMsgID.ReqLogin));
        // Runs the server alone, so that it stores the hash before any client frame can process
        // the reply. Without a changed hash this loop does not end, which is why the login request
        // must already be waiting.
        while (account.SecretHash == storedHash)
            server.Update();

        link.Disconnect();
        Profile.RenewSecret();
        // The second half of the condition lets a failed login end the wait, which the assertion
        // then reports.
        Until(() => link.Logined || !OnlineState.IsInstanceActive);
        Assert.True(OnlineState.IsInstanceActive);
    }

    [Fact]
    public void An_open_letter_is_claimed_only_once_after_a_lost_connection()
    {
        EnterHall("Wick");
        HallState.Go(HallEmailState.Name);
        Frames(2);
        // Opens a letter whose contents can still be taken, and keeps it open across the lost
        // connection, although the list behind it is loaded anew.
        UIPopupEmail.Show(EmailDataMgr.Instance.GetEmailList(eEmailType.System).Find(mail => mail.CanGet)!);
        HallConnector.Instance.HallNetwork.Disconnect();
        Until(() => HallConnector.Instance.HallNetwork.Logined && EmailDataMgr.Instance.GetEmailList(eEmailType.System).Count > 0);
        Frames(2);
        Press("Email_Take");
        Until(() => UIPopupAward.HasInstance);
        Assert.Equal((false, true), (UIPopupEmail.Instance.BtnFun.ActiveSelf, UIPopupEmail.Instance.TxtGot.ActiveSelf));
    }

    [Fact]
    public void Feedback_is_stored_on_the_server()
    {
        // Chosen for characters that break easily: some need escaping in a request, others take
        // several bytes in UTF-8.
        const string text = "More cheese & fewer bells, 100%!\nÄöü 🧀";
        EnterHall("Wick");
        UIFeedback.Open();
        Frames(2);
        UIFeedback.Instance.Input.Text = text;
        Press("Questionnaire_Send");
        Until(() => !UIFeedback.HasInstance);
        // Single fails for no letter as well as for two, so it also shows that one click stores
        // one letter.
        var letter = Assert.Single(ServerHost.Instance.Server!.Store.All<Skirmish.Backend.Letter>());
        Assert.Equal((Self.UserId, text), (letter.From, letter.Words));
        Assert.False(Self.IsFBExpired);

        // The feedback service may have dropped the player's token.
        Self.FBToken = "forgotten";
        UIFeedback.Open();
        Frames(2);
        UIFeedback.Instance.Input.Text = text;
        Press("Questionnaire_Send");
        // With the unknown token the first click does not close the window. The lock has to be
        // gone before the second click, whose success is seen by the window closing.
        Until(() => !UIScreenLock.HasInstance);
        Press("Questionnaire_Send");
        Until(() => !UIFeedback.HasInstance);
    }

    [Fact]
    public void A_login_elsewhere_is_reported_and_an_idle_client_reconnects_automatically()
    {
        EnterHall("Wick");
        HallState.Go(HallSettingsState.Name);
        Frames(2);
        Kick(Msg.REASON.Inactive);
        // Waits for the loss first, since the client still counts as logged in directly after the
        // kick and the next wait would be met at once.
        Until(() => !HallConnector.Instance.HallNetwork.Logined);
        Until(() => HallConnector.Instance.HallNetwork.Logined);
        Assert.True(UISettings.HasInstance);

        Kick(Msg.REASON.Relogin);
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        // Unlike the idle kick, this one closes the open window and leaves a message, without a
        // reconnect.
        Assert.Equal((false, Texts.Get("Login_Elsewhere")), (UISettings.HasInstance, UIPopupDialog.Instance.Msg.Text));

        // The session is looked up on the server by user id, so this works only while the player
        // is logged in.
        static void Kick(Msg.REASON reason) => ServerHost.Instance.Server!.Find(Self.UserId)!.Peer.Disconnect(reason);
    }

    [Fact]
    public void A_kick_during_the_login_calls_the_callback_without_a_reply()
    {
        Until(() => UILogin.HasInstance && UILogin.Instance.LoginBtnsNode.Active);
        var (link, isNotified) = (HallConnector.Instance.HallNetwork, false);
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => isNotified = reply == null);
        Until(() => link.Connected);
        // The kick arrives after the connection is made but before the login is answered. The
        // callback is checked right afterwards, so it has to be called while the message is
        // handled.
        Receive(link, new Msg.CSNtfKickOff());
        Assert.True(isNotified);
        Assert.False(UIScreenLock.HasInstance);
    }

    [Fact]
    public void The_question_whether_to_retry_closes_when_the_battle_is_joined()
    {
        EnterHall("Wick");
        BattleState.Instance!.OnLoginResult(null, 0);
        Assert.True(UIPopupDialog.IsVisable);
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        Until(() =>
        {
            // Fails as soon as the player drops out, where a plain condition would keep polling
            // for a battle that cannot start.
            Assert.True(OnlineState.IsInstanceActive);
            return BattleRunState.IsInstanceActive;
        });
        Assert.False(UIPopupDialog.IsVisable);
    }

    [Fact]
    public void Closing_the_game_saves_what_the_player_has_seen()
    {
        EnterHall("Wick");
        AccountProfile.AddRedPoint("New");
        AccountProfile.HandleRedPoint("Seen");
        Frame.Quit();
        // Loading after the exit replaces what is in memory by what was written, so the order of
        // these two calls is what makes this a test of saving.
        AccountProfile.Load();
        Assert.Equal(
            (RedPointState.New, RedPointState.Handled),
            (AccountProfile.GetRedPointState("New"), AccountProfile.GetRedPointState("Seen")));
    }

    [Fact]
    public void Closing_the_game_makes_other_windows_look_for_the_next_server()
    {
        EnterHall("Wick");
        var ada = ConnectFriend("ada");
        Frame.Quit();
        // The friend may not have received a kick yet, in which case the null comparison is false
        // and the wait continues.
        Until(() => ada.Last<Msg.CSNtfKickOff>()?.Reason == Msg.REASON.RedirectHallServer);
    }
}
