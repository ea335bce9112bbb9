namespace Skirmish.Lobby.Tests;

public class PaymentTests : LobbyTest, ILobbyUi
{
    private int _told;

    private IEnumerable<string> Reported => Asked.OfType<Msg.CSReqReportOrderInfo>().Select(report => report.OrderId);

    void ILobbyUi.Tell(string title, string text) => _told++;

    [Theory]
    [InlineData("Japanese", 1)]
    [InlineData("English", 0)]
    public void Minors_in_Japan_see_a_notice_before_they_can_pay(string language, int times)
    {
        Texts.Fill(language, new Dictionary<string, string>());
        try
        {
            for (var press = 0; press <= times; press++)
            {
                Assert.DoesNotContain(Asked, message => message is Msg.CSReqApplyOrderId);
                PayManager.Instance.StartPay(new() { Id = 1 });
            }
            Assert.Contains(Asked, message => message is Msg.CSReqApplyOrderId);
            Assert.Equal(times, _told);
        }
        finally
        {
            Localization.Instance.ReloadLanguage();
        }
    }

    [Fact]
    public void A_double_click_still_opens_the_payment()
    {
        PayManager.Instance.StartPay(new() { Id = 1 });
        PayManager.Instance.StartPay(new() { Id = 1 });
        Say(new Msg.CSRspApplyOrderId { OrderId = "a" });
        Assert.Contains(Asked, message => message is Msg.CSReqReportOrderInfo { OrderId: "a" });
    }

    [Fact]
    public void Payments_are_reported_for_the_account_that_made_them_and_one_rejection_blocks_no_others()
    {
        Order("a");
        Order("b");
        Wait();
        Asked.Clear();
        SignIn(Account("somebody else"));
        Assert.Empty(Asked);

        SignIn(Account());
        Assert.Equal(["a"], Reported);
        Say(new Msg.CSRspReportOrderInfo(), Msg.RESULT.Fail);
        Assert.Equal(["a", "b"], Reported);
    }

    [Fact]
    public void A_damaged_list_of_payments_does_not_block_later_ones()
    {
        AccountProfile.SetProfileString("__unreported_payments__", "half");
        Order("a");
        Wait();
        Assert.Equal(["a"], Reported);
    }

    [Fact]
    public void Bought_and_free_diamonds_are_counted_separately()
    {
        var before = (Self.Diamond.LimitCount, Self.Diamond.FreeCount);
        Say(new Msg.CSNtfPay { Diamond = 300, Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 30 } } } });
        Assert.Equal((before.LimitCount + 300, before.FreeCount + 30), (Self.Diamond.LimitCount, Self.Diamond.FreeCount));
        Assert.Equal(Self.Diamond.TotalCount, Self.GetAttrValue(PlayerAttrType.Diamond));
    }

    [Fact]
    public void The_offer_for_a_new_rank_is_only_shown_once()
    {
        Assert.Equal(eShopPrompt.DanGift, ComeWithOffer(rank: 2));
        ShopMgr.Instance.SetShopPrompt(eShopPrompt.DanGift);
        LobbyHost.Stop();
        LobbyHost.Start();
        Assert.Equal(eShopPrompt.Null, ComeWithOffer(rank: 2));
        Assert.Equal(eShopPrompt.DanGift, ComeWithOffer(rank: 3));

        static eShopPrompt ComeWithOffer(uint rank)
        {
            var account = Account();
            account.CupPackage = new() { CupPackage = rank, PackageEndTime = account.ServerTime + 1000 };
            SignIn(account);
            return ShopMgr.Instance.GetShopPrompt(ShopMgr.PromptIntervalDays);
        }
    }

    [Fact]
    public void An_offer_for_a_rank_is_replaced_only_by_a_valid_one()
    {
        var (account, shop) = (Account(), ShopMgr.Instance);
        var end = account.ServerTime + 1000;
        account.CupPackage = new() { CupPackage = 2, PackageEndTime = end };
        SignIn(account);

        Say(new Msg.CSNtfPvpStatus { CupPackage = 3, CupPackageEndTime = account.ServerTime - 1 });
        Say(new Msg.CSNtfPassDayBody { CupPackage = new() { CupPackage = 3, CupPackageEndTime = account.ServerTime - 1 } });
        Say(new Msg.CSNtfPvpStatus { CupPackage = 2, CupPackageEndTime = end + 1000 });
        Assert.Equal((2u, end), (shop.DanGiftDanLv, shop.DanGiftEndTime));

        Say(new Msg.CSNtfPvpStatus { CupPackage = 3, CupPackageEndTime = end + 1000 });
        Assert.Equal((3u, end + 1000), (shop.DanGiftDanLv, shop.DanGiftEndTime));
    }

    private void Order(string id)
    {
        PayManager.Instance.StartPay(new() { Id = 1 });
        Say(new Msg.CSRspApplyOrderId { OrderId = id });
    }
}
