/*
 * Tests buying, offers, coupons and rewards from the click in the client to the state on the
 * built-in server. Enter opens a shop page, Press clicks the button within a component, and Until
 * waits for the answer. Inventory sums up what the player owns, and AssertSameAfterLogin compares
 * it with what the server sends in a new login. Tests that need special offers change server
 * accounts or table rows and then log in again, so that the client learns of them.
 */
using Skirmish.Client.Tests.Start;
using Skirmish.Backend;

namespace Skirmish.Client.Tests.Lobby;

/// <summary>The shop with the built-in server.</summary>
public sealed class MallTests : ServerTest
{
    /// <summary>
    /// Lists the amount of each kind of item and then the valid fighters as one text, so that a
    /// single comparison notices any change in them.
    /// </summary>
    private static string Inventory => string.Join(", ", ItemStorage.Kinds.Select(kind => $"{kind.Key} {kind.Value.Count(0)}")
        .Concat(RoleDataMgr.Instance.ValidRoles.Select(role => $"{role}")));

    [Fact]
    public void A_purchase_is_completed_once_if_the_screen_is_left()
    {
        EnterHall("Wick");
        foreach (var page in (eMallType[])[eMallType.Recommend, eMallType.Role, eMallType.IAP])
        {
            // Taken anew for each page, since the previous purchase has already changed the
            // inventory.
            var before = Inventory;
            Enter(page);
            Press(UIHallMall.Instance.Pages.SceneNode.GetAllBelow<GoodsCard>().First(IsForSale));
            Frames(2);
            // Purchases with real money go through a payment window, which takes time to appear.
            // The other pages ask for confirmation in the shop dialog instead.
            if (page == eMallType.IAP)
                Until(() => UIPlayMoney.HasInstance);
            Frames(2);
            if (page == eMallType.IAP)
                Press("PlayMoney_Take");
            else
                Press(UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>().First());
            // Leaves at once, without waiting for the server's answer. The purchase still has to
            // arrive, and only once: a client that added it twice would differ from the login that
            // follows.
            HallState.GoBack();
            Until(() => Inventory != before);
            AssertSameAfterLogin();
        }
    }

    [Fact]
    public void Fighters_can_be_bought_on_their_own_page()
    {
        EnterHall("Wick");
        var fighter = RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0];
        UIHallRoleInfoDetail.ShowRoleSkin(fighter.ID);
        Frames(2);
        // A fighter can have several prices, so the button is chosen by its currency.
        Press(UIHallRoleInfoDetail.Instance.Prices.SceneNode.GetAllBelow<UIBuyButton>()
            .First(price => price.TokenType == Msg.ITEMTYPE.Money));
        Frames(2);
        Press(UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>().First());
        Until(() => fighter.IsOwn);
    }

    [Fact]
    public void Missing_money_can_be_bought_with_diamonds()
    {
        EnterHall("Wick");
        Purse.Give(ServerHost.Instance.Server!.Players.Single().Login, new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 500 } });
        LogInAgain();
        var money = SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Money);
        // Always 1000 more than the player has: with 200 coins the price is 1200, whatever the
        // account starts with.
        var price = (int)money.Value + 1000;
        // Besides returning false, the check offers the exchange for diamonds, whose button is
        // pressed next.
        Assert.False(Payment.IsCovered(new Msg.Consume { Type = Msg.ITEMTYPE.Money, Para = { price } }));
        Press("Token_D_btn");
        Frames(2);
        Press(UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>().First());
        Until(() => money.Value >= price);
    }

    [Fact]
    public void Daily_charms_are_only_replaced_after_a_confirmation()
    {
        EnterHall("Wick");
        Enter(eMallType.Recommend);
        var page = UIHallMall.Instance.Pages.SceneNode.GetBelow<UIHallMallChest>()!;
        // The tab buttons are in the order of the enum, so its value serves as the index.
        Pointers.Click(page.Tabs.Btns[(int)eMallRecommendType.DayRune].SceneNode);
        Frames(2);
        Press(page.BtnRefresh);
        Frames(20);
        // The 20 frames would be enough for a premature request to show. The count may only rise
        // after the confirmation.
        Assert.Equal(0u, ShopMgr.Instance.DRRefCnt);
        Press(UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>().First());
        Until(() => ShopMgr.Instance.DRRefCnt == 1);
    }

    [Fact]
    public void Prizes_of_the_lottery_are_granted_before_its_animation_ends()
    {
        EnterHall("Wick");
        ShopMgr.Instance.ReqBuyMallGift(20, Msg.ITEMTYPE.Diamond, 2);
        // The gift has to bring exactly ten tickets before the draws start, because each pass
        // below compares with the count at its beginning.
        Until(() => ShopMgr.Instance.TotalLotteryTicketCnt == 10);
        foreach (var stays in (bool[])[false, true])
        {
            Enter(eMallType.Lottery);
            var (tickets, luck) = (ShopMgr.Instance.TotalLotteryTicketCnt, GetLuckText());
            Press(UIHallMall.Instance.Pages.SceneNode.GetAllBelow<UILotteryOption>().First());
            // The used ticket shows that the server has answered, while the animation is still
            // running.
            Until(() => ShopMgr.Instance.TotalLotteryTicketCnt == tickets - 1);
            Frames(2);
            // The draw is already decided here, but the screen must still show the old value.
            Assert.Equal(luck, GetLuckText());
            // The first pass leaves during the animation and gets the prizes in a general window.
            // The second one stays until the lottery shows them itself.
            if (stays)
                Until(() => UIPopupLotteryAward.HasInstance);
            else
            {
                HallState.GoBack();
                Until(() => UIShowAwards.HasInstance);
                // An open window would get in the way of the next pass.
                HallState.ClosePopups();
            }
            AssertSameAfterLogin();
        }

        // The luck value would reveal the prize.
        static string GetLuckText() => UIHallMall.Instance.SceneNode.GetBelow<UIHallMallLottery>()!.TxtLuckValue.Text;
    }

    [Fact]
    public void A_selected_coupon_is_kept_after_a_reconnection_unless_it_is_gone()
    {
        EnterHall("Wick");
        var login = ServerHost.Instance.Server!.Players.Single().Login;
        var coupon = Tables.Coupons.Datas.First(row => row.Type == Msg.DISCOUNT_TICKET_TYPE.RoleDiamond);
        // The third parameter is the end time. Here it is 0, for a coupon that does not run out
        // during the test.
        Purse.Give(login, new Msg.Award { Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)coupon.Id, 1, 0 } });
        LogInAgain();
        // The coupon only suits a fighter that is not owned yet, allows discounts and has a price
        // in diamonds, which is also the price that is compared below.
        UIHallShopConfirm.ShowBuyRoleSkin(RoleDataMgr.Instance.GetAllRoleDatas(default, bNot: false).First(role =>
            !role.IsOwn && role.ShowDiscount == 1 && role.GetFeeConsume(Msg.ITEMTYPE.Diamond) != null).ID);
        Frames(2);
        Press(Coupons.Single());
        Frames(2);
        Assert.True(Coupons.Single().Mark.ActiveSelf);
        LogInAgain();
        // The dialog stayed open during the login, so the selection has to survive the arrival of
        // new data.
        Assert.True(Coupons.Single().Mark.ActiveSelf);

        var price = Price;
        // Removes the coupon on the server only. The client notices at the next login and must
        // drop both the selection and the discount.
        login.Coupon.Clear();
        LogInAgain();
        Assert.Empty(Coupons);
        Assert.NotEqual(price, Price);
    }

    [Fact]
    public void A_selected_coupon_that_expires_no_longer_reduces_the_price()
    {
        EnterHall("Wick");
        var server = ServerHost.Instance.Server!;
        var coupon = Tables.Coupons.Datas.First(row => row.Type == Msg.DISCOUNT_TICKET_TYPE.RoleDiamond);
        var end = server.Now + 10;
        Purse.Give(server.Players.Single().Login, new Msg.Award { Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)coupon.Id, 1, (int)end } });
        LogInAgain();
        UIHallShopConfirm.ShowBuyRoleSkin(RoleDataMgr.Instance.GetAllRoleDatas(default, bNot: false).First(role =>
            !role.IsOwn && role.ShowDiscount == 1 && role.GetFeeConsume(Msg.ITEMTYPE.Diamond) != null).ID);
        Frames(2);
        // The full price, noted before the coupon is selected, to be expected again after it has
        // expired.
        var price = Price;
        Press(Coupons.Single());
        Frames(2);
        Assert.NotEqual(price, Price);

        // Goes one second past the end to avoid the boundary: with an end of 1010, the wait lasts
        // until the clock is beyond 1011.
        Until(() => ServerClock.Instance.GetSvrTime() > end + 1);
        // Nothing is clicked or received for this, so the open dialog has to notice the end by
        // itself within these frames.
        Frames(40);
        Assert.Empty(Coupons);
        Assert.Equal(price, Price);
    }

    [Fact]
    public void Expired_offers_disappear_from_open_screens_and_dialogs()
    {
        EnterHall("Wick");
        var server = ServerHost.Instance.Server!;
        // The end times are staggered: the offer after losses and the outfit end after 20 seconds,
        // the rank offer after 30. The first wait, until after 21, must remove only the former
        // two, and the second, until after 31, the rank offer as well.
        var (login, end) = (server.Players.Single().Login, server.Now + 20);
        login.CupPackage = new() { CupPackage = 2, PackageEndTime = end + 10 };
        login.StreakFailPackage = new() { CanBuyPackage = true, PackageEndTime = end };
        // The table row is shared with other tests, so the finally block resets its dates even if
        // an assertion fails.
        var outfit = Tables.Skins.GetData(1101)!;
        (outfit.LimitBeginTime, outfit.LimitEndTime) = ("2020-01-01 00:00:00", $"{server.Calendar.DateOf(end):yyyy-MM-dd HH:mm:ss}");
        try
        {
            LogInAgain();
            Enter(eMallType.Recommend);
            var page = UIHallMall.Instance.Pages.SceneNode.GetBelow<UIHallMallChest>()!;
            var (rank, lossOffer) = (Tables.Charges.Datas.First(charge => charge.Cup == 2).Desc, ShopMgr.Instance.LossStreakOffer!.Name);
            Assert.Equal((rank, true), (page.Feature.TxtName.Text, Shown().Contains(lossOffer)));
            Assert.All(Tables.WeekPackages.Datas, package => Assert.Contains(ShelfItems.Of(package).Name, Shown()));
            UIHallShopConfirm.ShowBuyRoleSkin(outfit.Id);
            Frames(2);
            Assert.NotEmpty(Offered());

            Until(() => ServerClock.Instance.GetSvrTime() > end + 1);
            Frames(40);
            Assert.Equal((rank, false), (page.Feature.TxtName.Text, Shown().Contains(lossOffer)));
            Assert.Empty(Offered());
            // Shown while the offer still has some seconds left, so that its button can be seen to
            // disappear in the open dialog.
            UIHallShopConfirm.ShowRankOffer(ShopMgr.Instance.DanGiftData!);
            Assert.True(UIHallShopConfirm.Instance.ObjRMBBuy.SceneNode.Active);
            Until(() => ServerClock.Instance.GetSvrTime() > end + 11);
            Frames(40);
            Assert.NotEqual(rank, page.Feature.TxtName.Text);
            Assert.False(UIHallShopConfirm.Instance.ObjRMBBuy.SceneNode.Active);

            IEnumerable<string> Shown() => page.Cards.SceneNode.GetAllBelow<GoodsCard>()
                .Where(card => card.SceneNode.Active).Select(card => card.TxtName.Text);
        }
        finally
        {
            (outfit.LimitBeginTime, outfit.LimitEndTime) = ("", "");
        }

        // Buttons may remain in the scene while inactive, so only active ones count as offered.
        static IEnumerable<UIBuyButton> Offered() =>
            UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>().Where(button => button.SceneNode.Active);
    }

    [Fact]
    public void The_announcement_of_a_new_fighter_tells_whether_the_offer_or_only_its_discount_ends()
    {
        EnterHall("Wick");
        var server = ServerHost.Instance.Server!;
        var bundle = Tables.Shop.Datas.First(row => row.Id == 14);
        try
        {
            // The discount ends in 3 days. An offer that lasts 5 days outlives it, so the text
            // speaks of the discount; one that lasts 1 day ends first, so the text speaks of the
            // offer itself.
            foreach (var (offerDays, text) in ((int, string)[])[(5, "DisRemain"), (1, "CommonRemain")])
            {
                (bundle.OnSailEndTime, bundle.LimitEndTime) = (DateIn(3), DateIn(offerDays));
                LogInAgain();
                UIPopupNewRoleSkin.Show((MallGiftDataBase)ShopMgr.Instance.GetGiftDatas(bundle.Tab).First(offer => offer.SID == bundle.Id));
                Frames(2);
                Assert.StartsWith(Texts.Get(text), UIPopupNewRoleSkin.Instance.TimeLeft.Text.Text);
            }
        }
        finally
        {
            (bundle.OnSailEndTime, bundle.LimitEndTime) = ("", "");
        }

        // Uses the server's calendar, because its clock decides when an offer ends.
        string DateIn(int days) => $"{server.Calendar.DateOf(server.Now).AddDays(days):yyyy-MM-dd HH:mm:ss}";
    }

    [Fact]
    public void A_new_vip_level_is_announced_after_the_bought_items()
    {
        EnterHall("Wick");
        Enter(eMallType.IAP);
        // Takes the last charge in the list, which has to be enough to reach a VIP level.
        PayManager.Instance.StartPay(ShopMgr.GetChargeDatas()[^1]);
        Until(() => UIPlayMoney.HasInstance);
        Frames(2);
        Press("PlayMoney_Take");
        Until(() => UIPopupAward.HasInstance && SelfPlayerInfo.Instance.PlayerInfo.VipLvl > 0);
        // The condition also acts: it closes award windows for as long as they appear, since the
        // announcement only comes after them.
        Until(() =>
        {
            if (UIPopupAward.HasInstance)
                Press("Common_Get");
            return UIPopupVIPUpgrade.HasInstance;
        });
    }

    [Fact]
    public void The_free_passport_shows_the_rewards_of_the_golden_one()
    {
        EnterHall("Wick");
        HallState.Go(HallBattlePassportState.Name);
        Frames(2);
        BattlePassportMgr.Instance.ReqGetBPLvAward(1, isHonour: false);
        // Although the free reward is requested, the window must also show what the golden
        // passport would have given.
        Until(() => UIPopupAward.HasInstance && UIPopupAward.Instance.ObjBPHonourAwd.ActiveSelf);
        Assert.Equal(Msg.ITEMTYPE.Skin, UIPopupAward.Instance.BPAwdItem.Award!.Type);
    }

    [Fact]
    public void A_monthly_card_is_valid_immediately()
    {
        EnterHall("Wick");
        PayManager.Instance.StartPay(ShopMgr.GetChargeDataByMonthCard()!);
        Until(() => UIPlayMoney.HasInstance);
        Frames(2);
        Press("PlayMoney_Take");
        Until(() => SelfPlayerInfo.Instance.PlayerInfo.IsMonthCardUser);
        // The card must count before the award window is closed, not after.
        Assert.True(UIPopupAward.HasInstance);
        AssertSameAfterLogin();
    }

    [Fact]
    public void A_link_to_another_tab_of_the_open_screen_works_repeatedly()
    {
        EnterHall("Wick");
        HallState.Go(nameof(HallRoleInfoState));
        // The second pass is the real test, because by then the link has been used once and the
        // detail page destroyed.
        foreach (var _ in (int[])[1, 2])
        {
            Until(() => UIHallRoleInfo.HasInstance && !UIHallRoleInfoDetail.HasInstance);
            UIHallSpecial.ShowPopup();
            Frames(2);
            Press("Spe_Look");
            Until(() => UIHallRoleInfoDetail.HasInstance && !UIHallSpecial.HasInstance);
            UIHallRoleInfoDetail.DestroyInstance();
        }
    }

    /// <summary>
    /// Searched again at each use, because the dialog can change its rows after a login or when a
    /// coupon expires.
    /// </summary>
    private static IEnumerable<UIShopCouponItem> Coupons => UIHallShopConfirm.Instance.SceneNode.GetAllBelow<UIShopCouponItem>();

    private static string Price => UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>()
        .First(button => button.TokenType == Msg.ITEMTYPE.Diamond).TxtCurValue.Text;

    private static void Press(Component part) => Pointers.Click(part.SceneNode.GetBelow<Button>()!.SceneNode);

    /// <summary>
    /// Owned goods stay on the shelf with a tag, so being visible is not enough.
    /// </summary>
    private static bool IsForSale(GoodsCard card) => card.SceneNode.Active && card.TxtTag.Text != Texts.Get("Common_Owned");

    private void Enter(eMallType page)
    {
        UIHallMall.Go(page);
        Until(() => UIHallMall.HasInstance && UIHallMall.CurTab == (int)page);
        // The tab is already current before its cards are complete, so some more frames pass
        // before anything is clicked.
        Frames(20);
    }

    private void AssertSameAfterLogin()
    {
        var (inventory, isLoggedIn) = (Inventory, false);
        // The login replaces the client's data with the server's. A missing reply or an error code
        // other than 0 does not match the pattern, so the wait goes on.
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => isLoggedIn = reply is { Rsp.ErrCode: 0 });
        Until(() => isLoggedIn);
        Assert.Equal(inventory, Inventory);
    }
}
