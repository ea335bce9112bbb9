namespace Skirmish.Lobby.Tests;

public class PaymentTests : LobbyTest, ILobbyUi
{
    private int _told;

    private IEnumerable<string> Reported => Asked.OfType<Msg.CSReqReportOrderInfo>().Select(report => report.OrderId);

    void ILobbyUi.Tell(string title, string text) => _told++;

    [Theory]
    [InlineData("Japanese", 1)]
    [InlineData("English", 0)]
    public void In_Japan_whoever_may_be_under_age_is_told_to_ask_at_home_before_he_can_pay(string language, int times)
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
    public void Whoever_presses_twice_is_still_asked_to_pay()
    {
        PayManager.Instance.StartPay(new() { Id = 1 });
        PayManager.Instance.StartPay(new() { Id = 1 });
        Say(new Msg.CSRspApplyOrderId { OrderId = "a" });
        Assert.Contains(Asked, message => message is Msg.CSReqReportOrderInfo { OrderId: "a" });
    }

    [Fact]
    public void What_somebody_has_paid_for_is_reported_by_himself_and_a_refusal_keeps_nothing_back()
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
    public void A_damaged_note_of_payments_keeps_no_later_one_back()
    {
        AccountProfile.SetProfileString("__unreported_payments__", "half");
        Order("a");
        Wait();
        Assert.Equal(["a"], Reported);
    }

    [Fact]
    public void Diamonds_that_were_paid_for_are_told_from_those_that_came_with_them()
    {
        var before = (Self.Diamond.LimitCount, Self.Diamond.FreeCount);
        Say(new Msg.CSNtfPay { Diamond = 300, Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 30 } } } });
        Assert.Equal((before.LimitCount + 300, before.FreeCount + 30), (Self.Diamond.LimitCount, Self.Diamond.FreeCount));
        Assert.Equal(Self.Diamond.TotalCount, Self.GetAttrValue(PlayerAttrType.Diamond));
    }

    [Fact]
    public void Whoever_has_looked_at_the_offer_for_his_rank_is_left_in_peace_also_when_he_comes_again()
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
    public void An_offer_for_a_rank_gives_way_to_a_new_one_but_to_none_that_is_over()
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
