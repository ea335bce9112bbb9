namespace Skirmish.Lobby.Tests;

/// <summary>Lent items expire, and no others.</summary>
public class CollectionTests : LobbyTest
{
    private const long Now = 1_000_000;

    [Fact]
    public void Only_expired_coupons_are_removed()
    {
        var account = Account();
        account.Coupon.Add(new Msg.CSDTCoupon { Id = "2", EndTimes = { Now + 10, 0, Now - 10 } });
        account.Coupon.Add(new Msg.CSDTCoupon { Id = "no number", EndTimes = { 0 } });
        Login(account);
        var best = BagDataMgr.Instance.GetOwendCouponByType(Msg.DISCOUNT_TICKET_TYPE.RoleDiamond);
        Assert.Equal((2, Now + 10), (BagDataMgr.Instance.GetShowData(eBagShowType.Coupon).Count, best!.FailureTime));
        Clock.Advance(20);
        Assert.Equal([0L], BagDataMgr.Instance.GetShowData(eBagShowType.Coupon).Cast<GoodsCoupon>().Select(coupon => coupon.FailureTime));
    }

    [Fact]
    public void A_purchase_uses_a_valid_coupon()
    {
        var account = Account();
        account.Coupon.Add(new Msg.CSDTCoupon { Id = "2", EndTimes = { Now + 10, Now + 100 } });
        Login(account);
        Clock.Advance(20);
        Receive(new Msg.CSRspBuyRole { RoleId = 12, Consumes = { new Msg.Consume { Type = Msg.ITEMTYPE.DiscountTicket, Para = { 2 } } } });
        Assert.Empty(BagDataMgr.Instance.GetShowData(eBagShowType.Coupon));
    }

    [Fact]
    public void A_lent_outfit_is_removed_when_it_expires_and_after_a_logout()
    {
        var account = Account();
        account.SkinList = new() { Items = { new Msg.CSDTSkinItem { Id = 1101, ExperienceEndTime = Now + 10 } } };
        account.Role.Roles[0].SkinId = 1101;
        Login(account);
        Assert.Equal(1101u, SkinDataMgr.Instance.GetUseSkinByRoleId(11)!.SkinId);
        Login(Account("other"));
        Assert.False(SkinDataMgr.Instance.GetSkinDataBySkinId(1101)!.IsRealOwn);

        Login(account);
        Clock.Advance(20);
        Assert.Equal(1100u, SkinDataMgr.Instance.GetUseSkinByRoleId(11)!.SkinId);
        Assert.False(SkinDataMgr.Instance.GetSkinDataBySkinId(1101)!.IsRealOwn);
    }

    [Fact]
    public void A_trial_fighter_keeps_its_selected_outfit()
    {
        var account = Account();
        account.Role.Roles.Add(new Msg.RoleData { Id = 12, Lvl = 1, CrystalPage = 2, ExperienceEndTime = Now + 10 });
        Login(account);
        Assert.Equal([12u], RoleDataMgr.Instance.GetRoleIDListByRunePageNum(2));
    }

    [Fact]
    public void The_last_selected_fighter_is_displayed()
    {
        var account = Account();
        account.Stat = new() { MostUsedRole = 11 };
        account.Role.Roles.Add(new Msg.RoleData { Id = 12, Lvl = 1, CrystalPage = 1 });
        Login(account);
        Assert.Equal(11u, Self.PlayerInfo.FavouriteRole);
        Receive(new Msg.CSRspBuyRole { RoleId = 13 });
        Assert.Equal(13u, Self.PlayerInfo.FavouriteRole);
        Receive(new Msg.CSRspDressSkin { RoleId = 12, Id = 1201 });
        Assert.Equal(12u, Self.PlayerInfo.FavouriteRole);

        // This outfit is only lent.
        Receive(new Msg.CSRspDressSkin { RoleId = 14, Id = 1401 });
        Assert.Equal(12u, Self.PlayerInfo.FavouriteRole);
        account.Stat.LastRole = 13;
        Login(account);
        Assert.Equal(13u, Self.PlayerInfo.FavouriteRole);
    }

    [Fact]
    public void Two_tricks_used_at_the_same_time_are_both_deducted()
    {
        var account = Account();
        account.Prop = new() { Items = { [3] = 2, [4] = 1 } };
        Login(account);
        foreach (var trick in new uint[] { 3, 4 })
            UseItemMgr.Instance.RepUseProp(trick, battleId: 7);
        foreach (var trick in new uint[] { 3, 4 })
            Receive(new Msg.CSRspUseProp { PropId = trick });
        Assert.Equal([3u, 4u], Requests.OfType<Msg.CSReqUseProp>().Select(request => request.PropId));
        Assert.Equal((1u, 0u), (UseItemMgr.Instance.GetItemData(3)!.Count, UseItemMgr.Instance.GetItemData(4)!.Count));
    }

    [Fact]
    public void A_charm_can_only_be_in_one_slot()
    {
        var account = Account();
        account.CrystalList = new()
        {
            Items = { new Msg.CSDTCrystalItem { Id = 1, Count = 3, Lvl = 2 }, new Msg.CSDTCrystalItem { Id = 2, Lvl = 1 } },
        };
        account.CrystalPages = new() { CrystalSlotsCount = 3 };
        Login(account);
        var page = RuneDataMgr.Instance.RunePages.Single();
        (uint Slot, uint Rune, string Pockets)[] steps = [(1, 1, "1=1"), (3, 2, "1=1 3=2"), (3, 1, "3=1"), (3, 0, "")];
        foreach (var (slot, rune, pockets) in steps)
        {
            Receive(new Msg.CSRspDressCrystal { Page = 1, SlotIndex = slot, Id = rune });
            Assert.Equal(pockets, string.Join(' ', page.UsedDic.Select(used => $"{used.Key}={used.Value}")));
        }
    }
}
