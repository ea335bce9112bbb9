using Skirmish.Client.Tests.Start;

namespace Skirmish.Client.Tests.Lobby;

/// <summary>The shop as players use it, over the home server.</summary>
public sealed class MallTests : HomeTest
{
    private static string Belongings => string.Join(", ", Holding.Kinds.Select(kind => $"{kind.Key} {kind.Value.Count(0)}")
        .Concat(RoleDataMgr.Instance.ValidRoles.Select(role => $"{role}")));

    [Fact]
    public void Whoever_leaves_in_the_middle_of_a_purchase_has_paid_once_and_has_what_he_bought()
    {
        EnterHall("Wick");
        foreach (var page in (eMallType[])[eMallType.Recommend, eMallType.Role, eMallType.IAP])
        {
            var before = Belongings;
            Enter(page);
            Press(UIHallMall.Instance.Pages.SceneNode.GetAllBelow<GoodsCard>().First(IsForSale));
            Frames(2);
            if (page == eMallType.IAP)
                Until(() => UIPlayMoney.HasInstance);
            Frames(2);
            if (page == eMallType.IAP)
                Press("PlayMoney_Take");
            else
                Press(UIHallShopConfirm.Instance.BuyBtns.SceneNode.GetAllBelow<UIBuyButton>().First());
            HallState.GoBack();
            Until(() => Belongings != before);
            AssertAgreed();
        }
    }

    [Fact]
    public void A_draw_is_the_players_before_the_light_has_stopped()
    {
        EnterHall("Wick");
        ShopMgr.Instance.ReqBuyMallGift(20, Msg.ITEMTYPE.Diamond, 2);
        Until(() => ShopMgr.Instance.TotalLotteryTicketCnt == 10);
        foreach (var stayed in (bool[])[false, true])
        {
            Enter(eMallType.Lottery);
            var tickets = ShopMgr.Instance.TotalLotteryTicketCnt;
            Press(UIHallMall.Instance.Pages.SceneNode.GetAllBelow<UILotteryOption>().First());
            Until(() => ShopMgr.Instance.TotalLotteryTicketCnt == tickets - 1);
            if (stayed)
                Until(() => UIPopupLotteryAward.HasInstance);
            else
                HallState.GoBack();
            AssertAgreed();
        }
    }

    private static void Press(Component part) => Pointers.Click(part.SceneNode.GetBelow<Button>()!.SceneNode);

    private static bool IsForSale(GoodsCard card) => card.SceneNode.Active && card.TxtTag.Text != Texts.Get("Common_Owned");

    private void Enter(eMallType page)
    {
        UIHallMall.Go(page);
        Until(() => UIHallMall.HasInstance && UIHallMall.CurTab == (int)page);
        Frames(20);
    }

    private void AssertAgreed()
    {
        var (belongings, told) = (Belongings, false);
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => told = reply is { Rsp.ErrCode: 0 });
        Until(() => told);
        Assert.Equal(belongings, Belongings);
    }
}
