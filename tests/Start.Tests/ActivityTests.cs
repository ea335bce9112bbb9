/*
 * Follows tasks, notices, exchanges, votes, the passport, outfits, achievements, coupons and
 * return rewards from the server's account data to what the screens show. Several tests write
 * straight into the stored account or move the server's clock, then log in again so that the
 * client receives the change. Enter opens a screen and gives it two frames, Press clicks a button
 * in it, and Until waits for the reply. Where an animation runs, tests compare the manager's value
 * with the text on screen, because the text is meant to lag behind.
 */
using Skirmish.Backend;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Start;

/// <summary>Tasks, offers and rewards, from the server to the screens.</summary>
public sealed class ActivityTests : ServerTest
{
    [Fact]
    public void A_battle_completes_a_task_and_a_click_claims_its_reward()
    {
        EnterHall("Wick");
        Press("Hall_Play");
        PlayBattle();
        // The task may not be known to the client yet; the null-conditional access then makes the
        // condition false instead of throwing.
        Until(() => ActivityMgr.Instance.GetActTaskData(2, 1)?.CurProg == 1);

        HallState.Go(HallActNoticeState.Name);
        Frames(2);
        UIHallActNotice.Instance.Pages.Show(1);
        Frames(2);
        // Read after the battle and directly before the claim, so that the difference of 200 comes
        // from this reward alone.
        var money = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);
        Press("Common_Get");
        Until(() => ActivityMgr.Instance.GetActTaskData(2, 1)!.IsGot);
        Assert.Equal(money + 200, SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money));

        HallState.Go(HallTaskState.Name);
        Frames(2);
        Assert.Equal(TaskMgr.Instance.TaskList.Count, UITask.Instance.Rows.SceneNode.GetAllBelow<UITaskItem>().Count());
    }

    [Fact]
    public void A_notice_counts_as_unread_until_it_is_opened()
    {
        EnterHall("Wick");
        Assert.Equal(2, NoticeManager.Instance.UnreadCnt);
        Enter(HallActNoticeState.Name);
        Press("Notice_Board");
        Frames(2);
        // Opening the board already shows one notice, which takes the count from 2 to 1; the click
        // on the last item below takes it to 0.
        Assert.Equal(1, NoticeManager.Instance.UnreadCnt);
        var page = UIHallActNotice.Instance.Pages.SceneNode.GetBelow<UIHallNotices>()!;
        Press(page.Sheet.Items.SceneNode.GetAllBelow<UINoticeItem>().Last());
        Frames(2);
        Assert.Equal((0, "House rules"), (NoticeManager.Instance.UnreadCnt, page.Sheet.Title.Text));
    }

    [Fact]
    public void A_token_in_the_bag_opens_the_screen_where_it_can_be_spent()
    {
        EnterHall("Wick");
        BagDataMgr.Instance.SendBuyExchangeActProp(40, 1, [new() { Type = Msg.ITEMTYPE.ActivityProp, Para = { 1, 1 } }], null);
        Until(() => ItemStorage.Of(Msg.ITEMTYPE.ActivityProp)!.Count(1) == 1);
        // Closes whatever the purchase has opened, so that nothing lies over the bag when it is
        // clicked.
        UIMenuManager.CloseAll();
        Enter(HallBagState.Name);
        Press("PT_Use");
        Until(() => UIHallActNotice.HasInstance);
        Frames(2);
        Assert.True(UIHallActNotice.Instance.Pages.SceneNode.GetAllBelow<ActExchanageItem>().Any());
    }

    [Fact]
    public void Missing_items_of_an_exchange_can_be_bought_there()
    {
        EnterHall("Wick");
        Enter(HallActNoticeState.Name);
        UIHallActNotice.Instance.Pages.Show(0, (int)ActivityTab.Exchange);
        Frames(2);
        var row = UIHallActNotice.Instance.Pages.SceneNode.GetAllBelow<ActExchanageItem>().First();
        // The button of an exchange that lacks its items leads to a purchase window, whose price
        // button then buys them.
        Press(row.BtnGet);
        Frames(2);
        Press(UIHallExchange.Instance.Price);
        Until(() => !UIHallExchange.HasInstance);
        var exchange = ActivityMgr.Instance.GetActivityByTypeByTab(Msg.ACTIVITYTYPE.Common, (int)ActivityTab.Exchange)!.Tasks[0];
        Until(() => UIPopupAward.HasInstance);
        UIMenuManager.CloseAll();
        ActivityMgr.Instance.ReqGetAward(40, exchange.ID);
        Until(() => exchange.ExchangeCount == 1);
        // The exchange has consumed the token that was bought for it.
        Assert.Equal(0, ItemStorage.Of(Msg.ITEMTYPE.ActivityProp)!.Count(1));

        BagDataMgr.Instance.SendBuyExchangeActProp(40, exchange.ID, [new() { Type = Msg.ITEMTYPE.ActivityProp, Para = { 1, 1 } }], null);
        Until(() => ItemStorage.Of(Msg.ITEMTYPE.ActivityProp)!.Count(1) == 1);
        // Buying another token raises the stock to 1 again but must not count as a second
        // exchange, so the counter stays at 1.
        Assert.Equal(1u, exchange.ExchangeCount);
    }

    [Fact]
    public void Exchanges_are_offered_before_the_server_lists_them_and_explain_why_they_end()
    {
        EnterHall("Wick");
        var activity = ActivityMgr.Instance.GetActivityByTypeByTab(Msg.ACTIVITYTYPE.Common, (int)ActivityTab.Exchange)!;
        // With the list emptied, the rows on the screen can only come from the game's tables,
        // which the count below confirms.
        activity.Tasks.Clear();
        Enter(HallActNoticeState.Name);
        UIHallActNotice.Instance.Pages.Show(0, (int)ActivityTab.Exchange);
        Frames(2);
        Assert.Equal(Tables.Activities.Datas.Count(row => row.Group == activity.Id), Rows().Count());

        // Opening the screen has filled the task list again. Each exchange is set to its limit, so
        // that the first row has a reason to show.
        foreach (var exchange in activity.Tasks)
            ActivityMgr.Instance.SetExcItemCount(activity.Id, exchange.ID, ActivityData.ExchangeOf(exchange.BaseData)!.LimitedCount);
        ActivityMgr.Instance.NotifyDataChg();
        Frames(2);
        Pointers.Click(Rows().First().ObjWhy);
        Frames(2);
        Assert.Equal(Texts.Get("ExchangeNotCount"), UIPopupTips.Instance.Msg.Text);

        // Leaves out rows that exist but are switched off. The query runs anew at each call, so it
        // reflects the screen after the latest refresh.
        static IEnumerable<ActExchanageItem> Rows() =>
            UIHallActNotice.Instance.Pages.SceneNode.GetAllBelow<ActExchanageItem>().Where(row => row.SceneNode.Active);
    }

    [Fact]
    public void Players_can_vote_for_a_feature_once_a_month()
    {
        EnterHall("Wick");
        Enter(HallActNoticeState.Name);
        Press("FunctionGroup_Title");
        Until(() => UIFunctionGroup.HasInstance && Functions().Count == 3);
        // All pictures must have been loaded before the vote.
        Until(() => Functions().TrueForAll(function => function.ShowImage.SceneNode.Get<Picture>()));
        Press(Functions()[1].LikeBtn);
        Until(() => !FunctionGroupMgr.Instance.IsShowRedPoint());
        // The second of three functions was pressed, so only the middle counter moves.
        Assert.Equal(["0", "1", "0"], Functions().Select(function => function.LikeCount.Text));

        LogInAgain();
        Assert.True(FunctionGroupMgr.Instance.IsShowFunctionGroup());
        // The vote is remembered by the server: after a new login the group is still offered, but
        // no longer marked as waiting for the player.
        Assert.False(FunctionGroupMgr.Instance.IsShowRedPoint());
        Until(() => Functions().Count == 3);

        // The notification is handed over directly, and the open window must close within one
        // frame.
        Server.Receive(Envelope.Wrap(new Msg.CSNtfNewFunction()));
        Frames(1);
        Assert.False(UIFunctionGroup.HasInstance);
    }

    [Fact]
    public void Settings_apply_immediately_even_with_fast_clicks()
    {
        EnterHall("Wick");
        GameConfig.Instance.EnableAutoAttack = true;
        Enter(HallSettingsState.Name);
        GameConfig.Instance.EnableAutoAttack = false;
        var toggle = UISettings.Instance.ToggleAtkMode;
        // Three clicks without a frame in between. The toggle goes from on to off, on and off
        // again; if one click were lost, it would end up on, so the odd number exposes it.
        for (var presses = 1; presses <= 3; presses++)
            Pointers.Click(toggle.SceneNode);
        Until(() => !Server.IsPending(Msg.CSMsgID.ReqPlayerSetModify));
        Frames(2);
        // Compares the server's stored value with the toggle, as the two could drift apart when
        // replies overtake clicks.
        Assert.Equal((0, false), (Account.Login.Set.AttackType, toggle.Value));
    }

    [Fact]
    public void The_golden_passport_can_be_bought_only_once()
    {
        EnterHall("Wick");
        Enter(HallBattlePassportState.Name);
        UIPopupBuyBattlePassportHonour.ShowBuyHonour();
        Frames(2);
        Press(UIPopupBuyBattlePassportHonour.Instance.LuxuryRMBBuy);
        Until(() => UIPlayMoney.HasInstance);
        Frames(2);
        Press("PlayMoney_Take");
        Until(() => Passport.IsHonour);

        // Buying also raises the level. Level and medals are kept to show that the next login
        // brings back the same values and does not grant the bonus again.
        var (level, medals) = (Passport.CurLv, Passport.CurMedalCnt);
        Assert.True(level > 1);
        LogInAgain();
        Assert.Equal((true, level, medals), (Passport.IsHonour, Passport.CurLv, Passport.CurMedalCnt));
        // Starts a payment directly, past the popup. It must end without the payment window, which
        // is how a second purchase is seen to be refused.
        PayManager.Instance.StartPay(ShopMgr.GetBattlePassportChargeData()[0]);
        Until(() => PayManager.Instance.PayInfo == null);
        Assert.False(UIPlayMoney.HasInstance);
    }

    [Fact]
    public void The_level_up_popup_of_the_passport_waits_until_the_bottle_caps_have_arrived()
    {
        EnterHall("Wick");
        var passport = Account.Login.BattleStage;
        passport.Medal = 5;
        // Far more progress than needed, so the task is complete after the next login and its
        // reward can be claimed.
        passport.CommonTasks[0].CurrTaskProgress = 1_000_000;
        LogInAgain();
        Enter(HallBattlePassportState.Name);
        UIHallBattlePassport.Instance.Pages.Show(1);
        Frames(2);
        var bar = UIHallBattlePassport.Instance.Bar;
        Press("Common_Get");
        Until(() => BattlePassportMgr.Instance.CurLv == 2);

        // They fly to the bar without a popup of their own.
        Frames(2);
        // The manager already says level 2 while the bar still reads level 1 with 5 of 12 caps.
        // Here the display lags on purpose, until the caps have reached it.
        Assert.Equal(("1", "5/12"), (bar.TxtLv.Text, bar.TxtPro.Text));
        Assert.Empty(UIPopupManager.Instance.PopupList);
        Until(() => UIPopupBPLvUp.HasInstance);
        // Once the popup is there, the bar has caught up: it shows the server's medal count
        // against the 14 that level 2 asks for.
        Assert.Equal((2u, $"{passport.Medal}/14"), (passport.Lvl, bar.TxtPro.Text));
    }

    [Fact]
    public void The_main_screen_shows_the_fighters_outfit_until_it_expires()
    {
        EnterHall("Wick");
        var outfit = SkinDataMgr.Instance.GetSkinListByRoleId(SelfPlayerInfo.Instance.PlayerInfo.FavouriteRole)
            .First(skin => !skin.IsDefaultSkin);
        // Lends the outfit for 60 seconds of server time by writing into the stored account, so it
        // reaches the client only with the login below.
        Account.Login.SkinList.Items.Add(
            new Msg.CSDTSkinItem { Id = outfit.SkinId, ExperienceEndTime = ServerHost.Instance.Server!.Now + 60 });
        LogInAgain();
        SkinDataMgr.Instance.ReqUseSkin(outfit.SkinId);
        Until(() => UIHallMain.Instance.Fighter.Skin == outfit.SkinIdx);
        // Nothing is pressed in between: the default look, index 0, has to come back by itself
        // when the time is up.
        Until(() => UIHallMain.Instance.Fighter.Skin == 0);
    }

    [Fact]
    public void An_achievements_star_is_counted_after_its_animation()
    {
        EnterHall("Wick");
        // The first stored achievement is completed, and the page is chosen by the type of the
        // first table row, so both must describe the same achievement.
        Account.Login.Achievement.Achievements[0].CurrTaskProgress = 1_000_000;
        LogInAgain();
        Enter(HallAchievementState.Name);
        UIHallAchievement.Instance.Pages.Show((int)Tables.Achievements.Datas[0].Type);
        Frames(2);
        var page = UIHallAchievement.Instance.Pages.SceneNode.GetBelow<UIHallAchievementOther>()!;
        Press("Common_Get");
        Until(() => UIPopupManager.Instance.HasPopup);
        // The manager has counted the star, the page has not. It may follow only after the popup
        // is closed.
        Assert.Equal((1u, "0"), (AchievementMgr.Instance.CurStarCnt, page.TxtStarCnt.Text));
        HallState.ClosePopups();
        Until(() => page.TxtStarCnt.Text == "1");
    }

    [Fact]
    public void A_coupon_reduces_the_price_of_the_golden_passport_and_is_used_up()
    {
        const uint Coupon = 4;
        EnterHall("Wick");
        // The parameters are the coupon's id, the number 1 and the time at which it ends, one hour
        // from the server's present.
        Purse.Give(Account.Login, new Msg.Award
        {
            Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)Coupon, 1, (int)ServerHost.Instance.Server!.Now + 3600 },
        });
        LogInAgain();
        // Going to the mall by the coupon's type leads to the passport's purchase popup, where the
        // reduced price must be marked.
        UIHallMall.Go(Tables.GetCoupon(Coupon)!.Type);
        Frames(2);

        var price = UIPopupBuyBattlePassportHonour.Instance.RMBBuy;
        Assert.Equal((Texts.Get("Mall_0", 3), true), (price.TxtPrice.Text, price.ObjDis.ActiveSelf));
        Press(price);
        Until(() => UIPlayMoney.HasInstance);
        Frames(2);
        Press("PlayMoney_Take");
        Until(() => Passport.IsHonour);
        Assert.Equal(0, ItemStorage.Of(Msg.ITEMTYPE.DiscountTicket)!.Count((int)Coupon));
        // The client's stock was checked above; this checks the server's, where no kind of coupon
        // may have an end time left.
        Assert.Empty(Account.Login.Coupon.SelectMany(kind => kind.EndTimes));
    }

    [Fact]
    public void Returning_players_are_offered_their_reward_until_it_is_claimed()
    {
        EnterHall("Wick");
        PassDays(20);
        LogInAgain();
        // Twenty days of absence are reported as 7, so the number is not the plain count of days.
        Assert.Equal(7, ReturnRewardsMgr.Instance.LeaveDays);
        // Two days later, after another login, the reward that was not claimed must still be on
        // offer.
        PassDays(2);
        LogInAgain();
        Press("Hall_Return");
        Until(() => UIHallReturnRewards.HasInstance);
        Frames(2);
        Press("Common_Get");
        Until(() => !ReturnRewardsMgr.Instance.IsShowRedPoint());
        // Claiming removes the mark but not the button, which disappears only after six more days,
        // eight after the return.
        Assert.True(UIHallMain.Instance.ObjReturn.ActiveSelf);

        PassDays(6);
        LogInAgain();
        Frames(2);
        Assert.False(UIHallMain.Instance.ObjReturn.ActiveSelf);
    }

    /// <summary>
    /// Fetched from the store at each use, by the id of the current player. Changes made through it
    /// are changes to the server's data and show on the client after the next login.
    /// </summary>
    private static Account Account => ServerHost.Instance.Server!.Store.Get<Account>(SelfPlayerInfo.Instance.UserId);
    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    /// <summary>
    /// Builds a new list at each call, so a caller that waits for changes has to call it again. The
    /// window must be open.
    /// </summary>
    private static List<UIFunctionGroupItem> Functions() =>
        [.. UIFunctionGroup.Instance.Functions.SceneNode.GetAllBelow<UIFunctionGroupItem>()];

    /// <summary>
    /// Clicks the first button found below the component and throws if there is none.
    /// </summary>
    private static void Press(Component component) => Pointers.Click(component.SceneNode.GetAllBelow<Button>().First().SceneNode);

    private static void Enter(string state)
    {
        HallState.Go(state);
        Frames(2);
    }

    /// <summary>
    /// Moves the server's clock forward by 86400 seconds a day. Calls add up, so 20, 2 and 6 days
    /// make 28 in all, and there is no way back within a test.
    /// </summary>
    private void PassDays(int days) => ServerHost.Instance.Server!.ClockOffset += days * 86400;
}
