namespace Skirmish.Lobby.Tests;

/// <summary>What is only lent goes in time, and nothing else with it.</summary>
public class CollectionTests : LobbyTest
{
    private const long Now = 1_000_000;

    [Fact]
    public void Coupons_that_are_over_are_gone_and_the_others_stay()
    {
        var account = Account();
        account.Coupon.Add(new Msg.CSDTCoupon { Id = "2", EndTimes = { Now + 10, 0, Now - 10 } });
        account.Coupon.Add(new Msg.CSDTCoupon { Id = "no number", EndTimes = { 0 } });
        SignIn(account);
        var best = BagDataMgr.Instance.GetOwendCouponByType(Msg.DISCOUNT_TICKET_TYPE.RoleDiamond);
        Assert.Equal((2, Now + 10), (BagDataMgr.Instance.GetShowData(eBagShowType.Coupon).Count, best!.FailureTime));
        Clock.Advance(20);
        Assert.Equal([0L], BagDataMgr.Instance.GetShowData(eBagShowType.Coupon).Cast<GoodsCoupon>().Select(coupon => coupon.FailureTime));
    }

    [Fact]
    public void A_purchase_takes_a_good_coupon_and_not_one_that_is_over()
    {
        var account = Account();
        account.Coupon.Add(new Msg.CSDTCoupon { Id = "2", EndTimes = { Now + 10, Now + 100 } });
        SignIn(account);
        Clock.Advance(20);
        Say(new Msg.CSRspBuyRole { RoleId = 12, Consumes = { new Msg.Consume { Type = Msg.ITEMTYPE.DiscountTicket, Para = { 2 } } } });
        Assert.Empty(BagDataMgr.Instance.GetShowData(eBagShowType.Coupon));
    }

    [Fact]
    public void An_outfit_that_was_lent_is_taken_off_and_the_next_player_never_had_it()
    {
        var account = Account();
        account.SkinList = new() { Items = { new Msg.CSDTSkinItem { Id = 1101, ExperienceEndTime = Now + 10 } } };
        account.Role.Roles[0].SkinId = 1101;
        SignIn(account);
        Assert.Equal(1101u, SkinDataMgr.Instance.GetUseSkinByRoleId(11)!.SkinId);
        SignIn(Account("somebody else"));
        Assert.False(SkinDataMgr.Instance.GetSkinDataBySkinId(1101)!.IsRealOwn);

        SignIn(account);
        Clock.Advance(20);
        Assert.Equal(1100u, SkinDataMgr.Instance.GetUseSkinByRoleId(11)!.SkinId);
        Assert.False(SkinDataMgr.Instance.GetSkinDataBySkinId(1101)!.IsRealOwn);
    }

    [Fact]
    public void A_fighter_on_trial_wears_what_was_chosen_for_him()
    {
        var account = Account();
        account.Role.Roles.Add(new Msg.RoleData { Id = 12, Lvl = 1, CrystalPage = 2, ExperienceEndTime = Now + 10 });
        SignIn(account);
        Assert.Equal([12u], RoleDataMgr.Instance.GetRoleIDListByRunePageNum(2));
    }

    [Fact]
    public void The_player_shows_the_fighter_whom_he_turned_to_last()
    {
        var account = Account();
        account.Stat = new() { MostUsedRole = 11 };
        account.Role.Roles.Add(new Msg.RoleData { Id = 12, Lvl = 1, CrystalPage = 1 });
        SignIn(account);
        Assert.Equal(11u, Self.PlayerInfo.FavouriteRole);
        Say(new Msg.CSRspBuyRole { RoleId = 13 });
        Assert.Equal(13u, Self.PlayerInfo.FavouriteRole);
        Say(new Msg.CSRspDressSkin { RoleId = 12, Id = 1201 });
        Assert.Equal(12u, Self.PlayerInfo.FavouriteRole);

        // This one is only lent.
        Say(new Msg.CSRspDressSkin { RoleId = 14, Id = 1401 });
        Assert.Equal(12u, Self.PlayerInfo.FavouriteRole);
        account.Stat.LastRole = 13;
        SignIn(account);
        Assert.Equal(13u, Self.PlayerInfo.FavouriteRole);
    }

    [Fact]
    public void Of_two_tricks_that_were_used_in_one_moment_both_are_paid_for()
    {
        var account = Account();
        account.Prop = new() { Items = { [3] = 2, [4] = 1 } };
        SignIn(account);
        foreach (var trick in new uint[] { 3, 4 })
            UseItemMgr.Instance.RepUseProp(trick, battleId: 7);
        foreach (var trick in new uint[] { 3, 4 })
            Say(new Msg.CSRspUseProp { PropId = trick });
        Assert.Equal([3u, 4u], Asked.OfType<Msg.CSReqUseProp>().Select(ask => ask.PropId));
        Assert.Equal((1u, 0u), (UseItemMgr.Instance.GetItemData(3)!.Count, UseItemMgr.Instance.GetItemData(4)!.Count));
    }

    [Fact]
    public void A_charm_is_in_one_pocket_at_a_time()
    {
        var account = Account();
        account.CrystalList = new() { Items = { new Msg.CSDTCrystalItem { Id = 1, Count = 3, Lvl = 2 }, new Msg.CSDTCrystalItem { Id = 2, Lvl = 1 } } };
        account.CrystalPages = new() { CrystalSlotsCount = 3 };
        SignIn(account);
        var page = RuneDataMgr.Instance.RunePages.Single();
        (uint Place, uint Rune, string Pockets)[] story = [(1, 1, "1=1"), (3, 2, "1=1 3=2"), (3, 1, "3=1"), (3, 0, "")];
        foreach (var (place, rune, pockets) in story)
        {
            Say(new Msg.CSRspDressCrystal { Page = 1, SlotIndex = place, Id = rune });
            Assert.Equal(pockets, string.Join(' ', page.UsedDic.Select(used => $"{used.Key}={used.Value}")));
        }
    }
}
