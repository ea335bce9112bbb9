namespace Skirmish.Lobby.Tests;

public class PaymentTests : LobbyTest, ILobbyUi, IHostActivity
{
    private int _alertCount;

    private IEnumerable<string> Reported => Requests.OfType<Msg.CSReqReportOrderInfo>().Select(report => report.OrderId);

    void ILobbyUi.ShowMessage(string title, string text) => _alertCount++;
    void IHostActivity.DoLogin(int channelId, bool isBinding) { }
    void IHostActivity.DoPay(string json) => AccountPayBridge.Instance.OnPaySuccess("");

    [Theory]
    [InlineData("Japanese", 1)]
    [InlineData("English", 0)]
    public void Players_with_Japanese_texts_see_a_notice_for_minors_before_they_can_pay(string language, int times)
    {
        Texts.Fill(language, new Dictionary<string, string>());
        try
        {
            for (var press = 0; press <= times; press++)
            {
                Assert.DoesNotContain(Requests, message => message is Msg.CSReqApplyOrderId);
                PayManager.Instance.StartPay(new() { Id = 1 });
            }
            Assert.Contains(Requests, message => message is Msg.CSReqApplyOrderId);
            Assert.Equal(times, _alertCount);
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
        Receive(new Msg.CSRspApplyOrderId { OrderId = "a" });
        Assert.Contains(Requests, message => message is Msg.CSReqReportOrderInfo { OrderId: "a" });
    }

    [Fact]
    public void Payments_are_reported_for_the_account_that_made_them_and_one_failure_blocks_no_others()
    {
        Pay("a");
        Pay("b");
        TimeOut();
        Assert.Equal(["a", "b"], Reported);
        TimeOut();
        Requests.Clear();
        Login(Account("other"));
        Assert.Empty(Requests);

        Login(Account());
        Assert.Equal(["a"], Reported);
        Receive(new Msg.CSRspReportOrderInfo(), Msg.RESULT.Fail);
        Assert.Equal(["a", "b"], Reported);
    }

    [Fact]
    public void A_damaged_list_of_payments_does_not_block_later_ones()
    {
        AccountProfile.SetProfileString("__unreported_payments__", "half");
        Pay("a");
        TimeOut();
        Assert.Equal(["a"], Reported);
    }

    [Fact]
    public void A_delivery_ends_the_payment_even_if_it_does_not_name_the_order()
    {
        LobbyHost.Activity = this;
        Pay("a");
        Receive(new Msg.CSNtfPay { GoodsId = 2 });
        Assert.NotNull(PayManager.Instance.PayInfo);
        Receive(new Msg.CSNtfPay { GoodsId = 1 });
        Assert.Null(PayManager.Instance.PayInfo);
    }

    [Fact]
    public void Bought_and_free_diamonds_are_counted_separately()
    {
        var before = (Self.Diamond.LimitCount, Self.Diamond.FreeCount);
        Receive(new Msg.CSNtfPay { Diamond = 300, Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 30 } } } });
        Assert.Equal((before.LimitCount + 300, before.FreeCount + 30), (Self.Diamond.LimitCount, Self.Diamond.FreeCount));
        Assert.Equal(Self.Diamond.TotalCount, Self.GetAttrValue(PlayerAttrType.Diamond));
    }

    [Fact]
    public void The_offer_for_a_new_rank_is_only_shown_once()
    {
        Assert.Equal(eShopPrompt.DanGift, LoginWithOffer(rank: 2));
        ShopMgr.Instance.SetShopPrompt(eShopPrompt.DanGift);
        LobbyHost.Stop();
        LobbyHost.Start();
        Assert.Equal(eShopPrompt.Null, LoginWithOffer(rank: 2));
        Assert.Equal(eShopPrompt.DanGift, LoginWithOffer(rank: 3));

        static eShopPrompt LoginWithOffer(uint rank)
        {
            var account = Account();
            account.CupPackage = new() { CupPackage = rank, PackageEndTime = account.ServerTime + 1000 };
            Login(account);
            return ShopMgr.Instance.GetShopPrompt(ShopMgr.PromptIntervalDays);
        }
    }

    [Fact]
    public void An_offer_for_a_rank_is_replaced_only_by_a_valid_one()
    {
        var (account, shop) = (Account(), ShopMgr.Instance);
        var end = account.ServerTime + 1000;
        account.CupPackage = new() { CupPackage = 2, PackageEndTime = end };
        Login(account);

        Receive(new Msg.CSNtfPvpStatus { CupPackage = 3, CupPackageEndTime = account.ServerTime - 1 });
        Receive(new Msg.CSNtfPassDayBody { CupPackage = new() { CupPackage = 3, CupPackageEndTime = account.ServerTime - 1 } });
        Receive(new Msg.CSNtfPvpStatus { CupPackage = 2, CupPackageEndTime = end + 1000 });
        Assert.Equal((2u, end), (shop.DanGiftDanLv, shop.DanGiftEndTime));

        Receive(new Msg.CSNtfPvpStatus { CupPackage = 3, CupPackageEndTime = end + 1000 });
        Assert.Equal((3u, end + 1000), (shop.DanGiftDanLv, shop.DanGiftEndTime));
    }

    private void Pay(string id)
    {
        PayManager.Instance.StartPay(new() { Id = 1 });
        Receive(new Msg.CSRspApplyOrderId { OrderId = id });
    }
}
