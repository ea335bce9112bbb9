/*
 * Obtains, uses and outlasts temporary benefits through the client's managers, and compares the
 * outcome with the tables and the server's account. The managers are singletons that show the data
 * of the logged-in client, so edits to Login are followed by LogInAgain wherever the client has to
 * see them. Time passes by raising ClockOffset, usually followed by a login as well. GetChange and
 * GetChanges run a client action and report what it changed in the player's possessions; an empty
 * result means that a purchase did not happen.
 */
using System.Globalization;
using Google.Protobuf;
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>Temporary benefits work as described and expire in time: privileges, cards, coupons and seasons.</summary>
public sealed class PerkTests : IDisposable
{
    private const long Hour = 3600;

    // The payments for the golden passport. The next one in the table is its more expensive variant.
    private const uint Regular = 41, NewYear = 43, WithCoupon = 45;

    private readonly TestHost _host = new();
    private readonly Customer _pip;

    public PerkTests()
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = new(_host, "pip");
        Purse.Give(Login, CreateAward(Msg.ITEMTYPE.Money, 100_000), CreateAward(Msg.ITEMTYPE.Diamond, 50_000));
        _pip.LogInAgain();
    }

    private static ShopMgr Shop => ShopMgr.Instance;
    private static PlayerInfo Self => SelfPlayerInfo.Instance.PlayerInfo;
    /// <summary>
    /// The server's data, while Self is the client's view of the same player.
    /// </summary>
    private Msg.CSRspLogin Login => _pip.Account.Login;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Vip_privileges_work_as_described(uint level)
    {
        var vip = Tables.GetVip(level)!;
        // Measured before any payment, as the basis for the comparisons below. This also uses up
        // today's free tickets.
        var withoutVip = (Tickets: _pip.GetChange(SelfPlayerInfo.Instance.ReqGetFreeTicket, Msg.ITEMTYPE.Ticket), Gold: GoldOfTenHours());
        Assert.Equal((false, false), (CanFollow(0), CanBlock(0)));

        var remainingPayments = ActivityMgr.Instance.GetActTaskData(vip.ActivityGroup, vip.ActivityId)!.TargetProg;
        // Pays the required sum with the largest charges first. A target of 70 with charges of 30
        // and 10 would be paid as 30, 30 and 10.
        foreach (var charge in ShopMgr.GetChargeDatas().OrderByDescending(charge => charge.Rmb))
        {
            for (; remainingPayments >= charge.Rmb; remainingPayments -= charge.Rmb)
            {
                // The level must not be reached before the last payment.
                Assert.True(Self.VipLvl < level);
                _pip.Pay(charge);
            }
        }
        Assert.Equal(level, Self.VipLvl);
        Assert.Equal(Item.Sum(RewardOf(vip).BaseData!.Awards, Msg.ITEMTYPE.Diamond), _pip.GetChange(
            () => ActivityMgr.Instance.ReqGetAward(vip.ActivityGroup, vip.ActivityId), Msg.ITEMTYPE.Diamond));

        // The free tickets of this day are already taken, so the higher number can only be claimed
        // on the next day.
        _host.Server.ClockOffset += Calendar.SecondsPerDay;
        _pip.LogInAgain();
        var tickets = _pip.GetChange(SelfPlayerInfo.Instance.ReqGetFreeTicket, Msg.ITEMTYPE.Ticket);
        Assert.Equal(withoutVip.Tickets + vip.FreeTicketCount, tickets);
        // The result of the first ten hours is dropped, and only the following ten are compared.
        // The range of 2 leaves room for rounding.
        GoldOfTenHours();
        Assert.InRange(GoldOfTenHours() - withoutVip.Gold * (1 + vip.MoneyAccumulateCoefficient), -2, 2);
        // With 10 additional places, a player who uses 9 of them can follow one more, and a player
        // who uses all 10 cannot.
        Assert.Equal((true, false), (CanFollow(vip.AddFollowCount - 1), CanFollow(vip.AddFollowCount)));
        Assert.Equal((true, false), (CanBlock(vip.DefriendCount - 1), CanBlock(vip.DefriendCount)));

        var charm = Shop.GetAllDayRunes().First(charm => !charm.IsBuy);
        var receivedPieces = _pip.GetChanges(() => Shop.ReqBuyDayRune(charm.Id))[(Msg.ITEMTYPE.Crystal, (int)charm.Id)];
        // Fractions are rounded up: 5 pieces with a coefficient of 0.1 give 5.5, thus 6. Decimal
        // keeps 10 pieces at exactly 11, where a binary value slightly above 0.1 would be rounded
        // up to 12.
        Assert.Equal(Math.Ceiling(charm.Count * (1 + (decimal)vip.CrystalCoefficient)), receivedPieces);

        var days = Tables.GetMonthLoginAward(Login.MonthIndex)!.Awards;
        var day = days.First(day => day.MultiplyNum > 1);
        // The index of the day equals the number of days before it. Marking that many as already
        // received makes this day the next one to claim, and 31 login days make it due.
        Login.MonthLogin = new() { LoginDays = 31, MonthAwardLoginDays = (uint)days.IndexOf(day) };
        _pip.LogInAgain();
        var gold = _pip.GetChange(() => ContinuedLoginMgr.Instance.ReqGetMLAAward(), Msg.ITEMTYPE.Money);
        Assert.Equal(2 * Item.Sum([day.Award], Msg.ITEMTYPE.Money), gold);
    }

    [Fact]
    public void A_monthly_card_colours_the_name_until_it_expires_and_can_be_renewed()
    {
        // The second round proves that an expired card can be bought again. Its first check also
        // confirms that the card of the first round has expired.
        for (var card = 1; card <= 2; card++)
        {
            Assert.False(Self.IsMonthCardUser);
            _pip.Pay(ShopMgr.GetChargeDataByMonthCard()!);
            // One minute before the 30 days are over the card still counts. The minute also
            // absorbs the time that the test itself takes.
            _host.Server.ClockOffset += 30 * Calendar.SecondsPerDay - 60;
            _pip.LogInAgain();
            Assert.True(Self.IsMonthCardUser);
            _host.Server.ClockOffset += 60;
            _pip.LogInAgain();
        }
        Assert.False(Self.IsMonthCardUser);
    }

    [Theory]
    [InlineData(2, 14)]
    [InlineData(3, 1102)]
    public void A_coupon_gives_its_discount_once_before_it_expires(int coupon, uint goodsId)
    {
        // An id without a fighter of its own is a fighter, such as 14; 1102 is an outfit. This
        // decides which manager sells it.
        var (row, isRole) = (Tables.GetCoupon((uint)coupon)!, SkinIds.RoleOf(goodsId) == 0);
        GoodsBuyData goods = isRole ? RoleDataMgr.Instance.GetRoleDataById(goodsId)! : SkinDataMgr.Instance.GetSkinDataBySkinId(goodsId)!;
        AddCoupon();
        AddCoupon();
        Assert.Equal(2, Customer.CountOf(Msg.ITEMTYPE.DiscountTicket, coupon));
        var listPrice = goods.GetCurFee(Msg.ITEMTYPE.Diamond, -1);
        var gained = _pip.GetChanges(Buy);
        // Discount is the part that remains to be paid, and the cast drops fractions: 99 at 0.5
        // would cost 49.
        Assert.Equal(-(long)(listPrice * row.Discount), gained[(Msg.ITEMTYPE.Diamond, 0)]);
        Assert.Equal(-1, gained[(Msg.ITEMTYPE.DiscountTicket, coupon)]);

        // The other coupon, after it has expired.
        _host.Server.ClockOffset += row.Validity * Calendar.SecondsPerDay;
        Login.Role.Roles.Remove(Login.Role.Roles.First(role => role.Id == 11 || role.Id == goodsId));
        // If the outfit from the first purchase were still owned, the empty result at the end
        // could come from that instead of the expired coupon.
        Login.SkinList.Items.Clear();
        Purse.Give(Login, isRole ? [] : [CreateAward(Msg.ITEMTYPE.Role, 11)]);
        _pip.LogInAgain();
        Assert.Empty(BagDataMgr.Instance.GetShopCoupons(row.Type));
        // The client no longer lists the coupon, and a purchase that names it anyway must change
        // nothing.
        Assert.Empty(_pip.GetChanges(Buy));

        void AddCoupon()
        {
            _host.Server.Find("pip")!.Give(Coupon(coupon));
            _pip.LogInAgain();
        }

        void Buy()
        {
            if (isRole)
                SelfPlayerInfo.Instance.ReqBuyRole(goodsId, Msg.ITEMTYPE.Diamond, null, (uint)coupon);
            else
                SkinDataMgr.Instance.ReqBuySkin(goodsId, Msg.ITEMTYPE.Diamond, null, (uint)coupon);
        }
    }

    [Fact]
    public void Trial_cards_for_fighters_add_up_their_days()
    {
        foreach (var card in Tables.ExperienceCards.Datas)
        {
            Purse.Give(Login, Enumerable.Repeat(new Msg.Award { Type = card.Type, Para = { (int)card.Id, 1 } }, 2));
            _pip.LogInAgain();
            // Read before a card is used, so it tells whether the goods are owned permanently. In
            // that case each card turns into coins instead of a trial.
            var (isOwned, replacementCoins) = (IsAvailable(card), Item.Sum(card.Awards, Msg.ITEMTYPE.Money));
            for (var i = 0; i < 2; i++)
                Assert.Equal(isOwned ? replacementCoins : 0, _pip.GetChange(() => BagDataMgr.Instance.ReqUseExpCard(card.Id), Msg.ITEMTYPE.Money));
            // Two cards of 3 days must last 6 days. If the second one restarted the term instead
            // of extending it, the goods would be gone after 3.
            _host.Server.ClockOffset += 2 * card.Days * Calendar.SecondsPerDay - 60;
            _pip.LogInAgain();
            Assert.True(IsAvailable(card));
            _host.Server.ClockOffset += 60;
            _pip.LogInAgain();
            // After the trial the state is the same as before it, so goods owned permanently stay.
            Assert.Equal(isOwned, IsAvailable(card));
        }
    }

    [Fact]
    public void A_fighter_that_is_bought_after_a_trial_wears_the_outfit_that_its_player_sees()
    {
        const uint trialCard = 1, fighter = 22;
        Purse.Give(
            Login, new Msg.Award { Type = Msg.ITEMTYPE.RoleExperienceCard, Para = { (int)trialCard, 1 } },
            new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { 2201 } });
        _pip.LogInAgain();
        _pip.RunAndWait(() => BagDataMgr.Instance.ReqUseExpCard(trialCard));
        _pip.RunAndWait(() => SkinDataMgr.Instance.ReqUseSkin(2201));
        // Lets the trial end while outfit 2201 is still the one chosen for the fighter.
        _host.Server.ClockOffset += 4 * Calendar.SecondsPerDay;
        _pip.LogInAgain();
        _pip.RunAndWait(() => SelfPlayerInfo.Instance.ReqBuyRole(fighter, Msg.ITEMTYPE.Money));
        // The left side is the outfit stored on the server, the right side the one that the client
        // displays. They must agree after the purchase.
        Assert.Equal(Login.Role.Roles.Single(role => role.Id == fighter).SkinId, SkinDataMgr.Instance.GetUseSkinByRoleId(fighter)!.SkinId);
    }

    [Fact]
    public void Three_defeats_in_a_row_trigger_an_offer_once_a_day_except_in_casual_modes()
    {
        // The order matters: the defeats in custom battles come first and must not trigger
        // anything, and the third call follows a purchase on the same day.
        Assert.False(GetsOffer(Msg.PVPMODE.Custom));
        Assert.True(GetsOffer());
        Assert.False(GetsOffer());
        _host.Server.ClockOffset += Calendar.SecondsPerDay;
        _pip.LogInAgain();
        Assert.True(GetsOffer());

        bool GetsOffer(Msg.PVPMODE mode = Msg.PVPMODE.Normal)
        {
            for (var battle = 0; battle < 3; battle++)
                _pip.Fight(won: false, mode);
            var offer = Shop.LossStreakOffer!;
            // An offer counts only if it can really be bought, so a successful call also uses it
            // up.
            return offer.IsForSale && _pip.GetChanges(() => Shop.ReqBuyMallGift(offer.SID, Msg.ITEMTYPE.Diamond, 1)).Count > 0;
        }
    }

    [Fact]
    public void An_offer_after_defeats_expires_after_a_day()
    {
        for (var battle = 0; battle < 3; battle++)
            _pip.Fight(won: false);
        Assert.Equal(24, Shop.LossStreakOffer!.ShowRemainTime() / Hour, tolerance: 1);
        _host.Server.ClockOffset += Calendar.SecondsPerDay;
        // The client has not logged in since the offer ran out, so this shows that the purchase
        // fails even before the display is refreshed.
        Assert.Empty(_pip.GetChanges(() => Shop.ReqBuyMallGift(Shop.LossStreakOffer.SID, Msg.ITEMTYPE.Diamond, 1)));
        _pip.LogInAgain();
        Assert.False(Shop.LossStreakOffer.IsForSale);
    }

    [Fact]
    public void The_more_expensive_passport_grants_the_stated_level()
    {
        var passport = BattlePassportMgr.Instance;
        // The level is read before the purchase, because it depends on the current passport and on
        // the medals that come with the expensive variant.
        var (statedLevel, levels) = (passport.CanLvUpMaxLv(passport.LuxuryMedalCnt), passport.AllBPLvAwardDatas);
        var price = Item.Of(Tables.CommonCfgInfo.RichBattleStageCardConsume.Single()).Count;
        Assert.Equal(-price, _pip.GetChange(() => passport.ReqBuyBP(bLuxury: true), Msg.ITEMTYPE.Diamond));
        Assert.Equal((statedLevel, true), (passport.CurLv, passport.IsHonour));
        // The golden rewards must be claimable up to the stated level and at no level above it.
        foreach (var level in levels)
            Assert.Equal(level.Lv <= statedLevel, level.HonourAwdState == eBPLvAwdsState.CanGet);
    }

    [Fact]
    public void Unclaimed_rewards_of_the_golden_passport_are_mailed_at_the_end_of_its_month()
    {
        SetTime("2026-12-31 23:59:00");
        Purse.Give(Login, CreateAward(Msg.ITEMTYPE.Medal, 200));
        Login.BattleStage.UnLocked = true;
        _pip.LogInAgain();
        var passport = BattlePassportMgr.Instance;
        passport.ReqGetBPLvAward(1, isHonour: true);
        // Only the golden reward of level 1 is claimed, so its free reward remains, while the
        // other reached levels still have both. ToList fixes the result now, because CurLv falls
        // to 1 with the new month.
        var unclaimed = passport.AllBPLvAwardDatas.Where(page => page.Lv <= passport.CurLv)
            .SelectMany(page => page.Lv == 1 ? page.BaseData.Awards : page.BaseData.Awards.Concat(page.BaseData.ChargeAwards)).ToList();
        // Gives the claim time to reach the server before the month ends.
        _host.Run(0.1);
        SetTime("2027-01-01 00:00:10");
        _pip.LogInAgain();
        Assert.Equal((false, 1u), (passport.IsHonour, passport.CurLv));
        Assert.Equal(unclaimed, _pip.Account.Mails.Single(mail => mail.Title == "Last month's passport").Awards);
    }

    /// <summary>
    /// The times lie on both sides of each limit: the New Year price starts on 24 December at
    /// midnight and ends on 7 January at midnight. Coupons take precedence over it.
    /// </summary>
    [Theory]
    [InlineData("2026-12-23 23:59:30", false, Regular)]
    [InlineData("2026-12-24 00:00:00", false, NewYear)]
    [InlineData("2026-12-24 00:00:00", true, WithCoupon)]
    [InlineData("2029-01-06 23:59:30", false, NewYear)]
    [InlineData("2029-01-07 00:00:00", false, Regular)]
    public void The_golden_passport_costs_the_price_displayed_on_that_day(string time, bool hasCoupons, uint charge)
    {
        SetTime(time);
        if (hasCoupons)
            Purse.Give(Login, Tables.Coupons.Datas.Select(row => Coupon((int)row.Id)));
        _pip.LogInAgain();
        var passport = BattlePassportMgr.Instance;
        passport.GetDiscountState(bSupRMB: true, out _, out _);
        passport.GetDiscountState(bSupRMB: false, out _, out _);
        // The more expensive variant has the next id, for example 41 and 42.
        Assert.Equal((charge, charge + 1), (passport.UseChargeData!.Id, passport.LuxUseChargeData!.Id));
        foreach (var pass in new[] { passport.UseChargeData, passport.LuxUseChargeData })
        {
            // Locked again before each payment, so the second one has to unlock the passport by
            // itself.
            Login.BattleStage.UnLocked = false;
            _pip.Pay(pass);
            Assert.True(Login.BattleStage.UnLocked);
        }
    }

    [Theory]
    [InlineData("2030-04-10", 1904)]
    [InlineData("2031-07-01", 1204)]
    [InlineData("2028-10-31", 2104)]
    [InlineData("2029-12-01", 1404)]
    [InlineData("2032-02-29", 1404)]
    public void Each_season_has_one_new_outfit_and_all_fighters_are_sold_for_buttons(string day, uint outfit)
    {
        SetTime(day);
        _pip.LogInAgain();
        var skins = SkinDataMgr.Instance;
        Assert.Equal([outfit], skins.GetAllNewSkinDatas().Select(skin => skin.SkinId));
        foreach (var role in RoleDataMgr.Instance.GetAllRoleDatas(default, bNot: false))
            Assert.NotEqual(0u, role.GetCurFee(Msg.ITEMTYPE.Money, -1));

        // The fighter is granted first, so that its outfit can be bought.
        Purse.Give(Login, CreateAward(Msg.ITEMTYPE.Role, (int)SkinIds.RoleOf(outfit)));
        _pip.LogInAgain();
        var price = skins.GetSkinDataBySkinId(outfit)!.GetCurFee(Msg.ITEMTYPE.Diamond, -1);
        Assert.Equal(-price, _pip.GetChange(() => skins.ReqBuySkin(outfit, Msg.ITEMTYPE.Diamond), Msg.ITEMTYPE.Diamond));
        // Outfits of other seasons must not be for sale. Their fighters are granted too, so that a
        // missing fighter is not the reason for the refusal.
        foreach (var other in Tables.Skins.Dict.Values.Where(skin => skin.LimitEndTime != "" && skin.Id != outfit))
        {
            Purse.Give(Login, CreateAward(Msg.ITEMTYPE.Role, (int)SkinIds.RoleOf(other.Id)));
            Assert.Empty(_pip.GetChanges(() => skins.ReqBuySkin(other.Id, Msg.ITEMTYPE.Diamond)));
        }
    }

    public void Dispose()
    {
        _pip.Dispose();
        _host.Dispose();
    }

    private static Msg.Award CreateAward(Msg.ITEMTYPE type, int number) => new() { Type = type, Para = { number } };

    /// <summary>
    /// Unlike the awards above, a coupon carries an id and a count.
    /// </summary>
    private static Msg.Award Coupon(int id) => new() { Type = Msg.ITEMTYPE.DiscountTicket, Para = { id, 1 } };

    private static ActivityTaskData RewardOf(Msg.VipData vip) => ActivityMgr.Instance.GetActTaskData(vip.ActivityGroup, vip.ActivityId)!;

    /// <summary>
    /// A fighter on trial can be used without being owned, hence CanUse. For outfits IsOwn is
    /// expected to cover the trial too.
    /// </summary>
    private static bool IsAvailable(Msg.ExperienceCardData card) => card.Type == Msg.ITEMTYPE.RoleExperienceCard
        ? RoleDataMgr.Instance.GetRoleDataById(card.TargetId)!.CanUse
        : SkinDataMgr.Instance.GetSkinDataBySkinId(card.TargetId)!.IsOwn;

    /// <summary>
    /// Times without a zone are read as UTC, which matches the calendar zone set in the
    /// constructor.
    /// </summary>
    private void SetTime(string time) => _host.Server.ClockOffset +=
        DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeSeconds() - _host.Server.Now;

    private long GoldOfTenHours()
    {
        // Empties the mine first, so that exactly ten hours accumulate.
        _pip.RunAndWait(() => SelfPlayerInfo.Instance.ReqGetGoldMine());
        _host.Server.ClockOffset += 10 * Hour;
        _pip.LogInAgain();
        var shown = SelfPlayerInfo.Instance.GetCurGMGoldCnt();
        var received = _pip.GetChange(() => SelfPlayerInfo.Instance.ReqGetGoldMine(), Msg.ITEMTYPE.Money);
        // The server may pay one coin more than the client shows, since a little time passes
        // before the request.
        Assert.InRange(received, shown, shown + 1);
        return received;
    }

    // True if a player who already follows this many players above the default limit can follow another one.
    private bool CanFollow(uint additionalCount)
    {
        // Replaces the whole list, so a successful request from an earlier call does not take up a
        // place.
        _pip.Account.Follows.Clear();
        _pip.Account.Follows.Add(UnknownIds(Tables.CommonCfgInfo.FollowMaxNum + additionalCount));
        return Succeeds(new Msg.CSReqFollowPlayer { Id = Neighbours.Instance.People.First().Id });
    }

    private bool CanBlock(uint additionalCount)
    {
        Login.DefriendList = new() { Ids = { UnknownIds(Tables.CommonCfgInfo.DefriendCount + additionalCount) } };
        return Succeeds(new Msg.CSReqDefriend { Ids = { Neighbours.Instance.People.First().Id } });
    }

    /// <summary>
    /// Distinct ids that only fill the list up to the wanted length.
    /// </summary>
    private static IEnumerable<string> UnknownIds(uint count) => Enumerable.Range(0, (int)count).Select(i => $"unknown{i}");

    /// <summary>
    /// Sends the request directly to the server, so its answer counts and not a check in the
    /// client.
    /// </summary>
    private bool Succeeds(IMessage request) => _host.Request(_host.Players[0], request).ErrCode == Msg.RESULT.Success;
}
