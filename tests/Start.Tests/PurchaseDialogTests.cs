using Skirmish.Backend;

namespace Skirmish.Client.Tests.Start;

/// <summary>The purchase dialog shows the correct total, also for several items.</summary>
public sealed class PurchaseDialogTests : ServerTest
{
    [Theory]
    [InlineData(10u, 1u)]
    [InlineData(10u, 3u)]
    [InlineData(20u, 3u)]
    [InlineData(1u, 1u, "2026-01-02 00:00:00")]
    public void The_selected_number_is_bought_at_the_displayed_price(uint offer, uint count, string saleEnd = "")
    {
        var row = Tables.Shop.Datas.First(row => row.Id == offer);
        var originalEnd = row.OnSailEndTime;
        row.OnSailEndTime = saleEnd == "" ? originalEnd : saleEnd;
        try
        {
            Buy(offer, count);
        }
        finally
        {
            row.OnSailEndTime = originalEnd;
        }
    }

    private void Buy(uint offer, uint count)
    {
        EnterHall("Wick");
        HallMainState.DontShowPopups = true;
        Purse.Give(ServerHost.Instance.Server!.Players.Single().Login, new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { 5000 } });
        LogInAgain();
        HallState.Go(HallMallState.Name);
        Frames(30);
        var before = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Diamond);
        var bought = ShopMgr.Instance.GetGiftData(offer)!.BoughtCnt;

        UIHallShopConfirm.ShowBuyGift(ShopMgr.Instance.GetGiftData(offer)!);
        UIHallShopConfirm.Instance.NumIF.Text = $"{count}";
        Frames(2);
        var button = UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>()
            .First(price => price.TokenType == Msg.ITEMTYPE.Diamond);
        var shownPrice = button.TxtCurValue.Text;
        Pointers.Click(button.BTN.SceneNode);
        Until(() => SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Diamond) < before);
        UIPopupAward.DestroyInstance();
        HallState.ClosePopups();
        Frames(60);
        var remaining = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Diamond);
        Assert.Equal(
            (shownPrice, count),
            (Util.NumberToString(before - remaining), (uint)(ShopMgr.Instance.GetGiftData(offer)!.BoughtCnt - bought)));
        Assert.All(
            SceneNode.Roots.SelectMany(root => root.GetAllBelow<CurrencyCounter>())
                .Where(counter => counter.Kind == Msg.ITEMTYPE.Diamond && counter.SceneNode.Active),
            counter => Assert.Equal(Util.NumberToString(remaining), counter.Value.Text));
    }
}
