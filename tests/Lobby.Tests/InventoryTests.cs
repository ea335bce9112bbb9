using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Lobby.Tests;

public class InventoryTests : LobbyTest
{
    // Not sent any more, or already included in the account at login.
    private static readonly string[] ExcludedReplies = ["Login", "LvlUp", "OpenMoneyBox", "GetFreeBox"];

    public static TheoryData<string> ReplyTypes =>
    [
        .. from member in Msg.CSRspBody.Descriptor.Fields.InDeclarationOrder()
           where member.FieldType == FieldType.Message && !ExcludedReplies.Contains(member.Name)
           where member.MessageType.Fields.InDeclarationOrder().Any(list => IsListOf<Msg.Award>(list) || IsListOf<Msg.Consume>(list))
           select member.Name,
    ];

    /// <summary>Every list of awards contains 7 gold, and every price 3 gold, in all types of replies.</summary>
    [Theory, MemberData(nameof(ReplyTypes))]
    public void Awards_and_prices_of_a_reply_are_applied_once(string member)
    {
        var reply = (IMessage)Activator.CreateInstance(Msg.CSRspBody.Descriptor.FindFieldByName(member).MessageType.ClrType)!;
        var expected = 1000;
        foreach (var list in reply.Descriptor.Fields.InDeclarationOrder())
        {
            if (IsListOf<Msg.Award>(list))
                expected += Add(list, new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { 7 } }, 7);
            else if (IsListOf<Msg.Consume>(list) && list.Name != "Props")
                expected -= Add(list, new Msg.Consume { Type = Msg.ITEMTYPE.Money, Para = { 3 } }, 3);
        }
        Receive(reply);
        Assert.Equal(expected, Self.GetAttrValue(PlayerAttrType.Money));

        int Add(FieldDescriptor list, IMessage item, int count)
        {
            ((IList)list.Accessor.GetValue(reply)).Add(item);
            return count;
        }
    }

    [Fact]
    public void Costs_outside_the_list_of_a_reply_are_applied()
    {
        var (coupon, account) = (Tables.Coupons.Datas[0].Id, Account());
        account.Coupon.Add(new Msg.CSDTCoupon { Id = $"{coupon}", EndTimes = { 0, 0 } });
        Login(account);
        Receive(new Msg.CSRspBuyRole { RoleId = 12, CouponId = coupon });
        Assert.Equal(1, ItemStorage.Kinds[Msg.ITEMTYPE.DiscountTicket].Count((int)coupon));

        var price = Tables.CommonCfgInfo.CorpsConsumes[0];
        var before = ItemStorage.Kinds[price.Type].Count(0);
        Receive(new Msg.CSRspCreateCorps());
        Receive(new Msg.CSRspCreateCorps { Consumes = { price } });
        Assert.Equal(before - 2 * price.Para[0], ItemStorage.Kinds[price.Type].Count(0));
    }

    [Fact]
    public void Emotes_that_the_player_does_not_own_cannot_be_equipped()
    {
        var account = Account();
        account.CommonExpression = new()
        {
            List =
            {
                new Msg.CSDTExpression { Type = Msg.ITEMTYPE.Expression, ExpressionList = { 1, 2 }, DressList = { 2, 3 } },
                new Msg.CSDTExpression { Type = Msg.ITEMTYPE.GorlinSkin, ExpressionList = { 2 }, DressList = { 2 } },
            },
        };
        Login(account);
        Assert.Equal([2], BagDataMgr.Instance.UsedExpressionIds);
        Receive(new Msg.CSRspDressExpression { Type = Msg.ITEMTYPE.GorlinSkin, IdList = { 3 } });
        Assert.Equal(2u, BagDataMgr.Instance.GetEquipped(Msg.ITEMTYPE.GorlinSkin));
        Receive(new Msg.CSRspDressExpression { Type = Msg.ITEMTYPE.GorlinSkin });
        Assert.Equal(0u, BagDataMgr.Instance.GetEquipped(Msg.ITEMTYPE.GorlinSkin));
    }

    [Fact]
    public void Emotes_of_another_player_are_not_equipped()
    {
        var account = Account("other");
        account.CommonExpression = new()
        {
            List = { new Msg.CSDTExpression { Type = Msg.ITEMTYPE.Expression, ExpressionList = { 1 }, DressList = { 1 } } },
        };
        Login(account);
        Assert.Equal([1u], BagDataMgr.Instance.UsedExpressionIds);
        Login(Account());
        Assert.Empty(BagDataMgr.Instance.UsedExpressionIds);
    }

    /// <summary>Gives two of everything that the tables contain, and then takes away whatever can be spent.</summary>
    [Fact]
    public void The_clients_inventory_matches_the_servers_account()
    {
        var account = Account();
        (account.ServerTime, account.BattleStage) = (DateTimeOffset.Parse("2026-06-01Z").ToUnixTimeSeconds(), new() { Lvl = 1 });
        account.Stat = new() { CurSeason = Tables.GetSeasonAt(new(2026, 6, 1)) };
        Login(account.Clone());
        var all = Enum.GetValues<Msg.ITEMTYPE>();
        foreach (var type in all.Concat(all))
            Receive(new Msg.CSRspGetMailAward
            {
                Awards = { Purse.Give(account, new Msg.Award { Type = type, Para = { SampleParameters(type) } }) },
            });
        Compare();

        Msg.Consume[] prices =
        [
            .. from kind in ItemStorage.Kinds
               where kind.Value.Shortage != null
               select new Msg.Consume { Type = kind.Key, Para = { SampleParameters(kind.Key) } },
        ];
        Assert.All(prices, price => Assert.True(AwardConsumeHandler.CheckCanConsume(price, showTips: true), $"{price}"));
        Assert.True(Purse.Pay(account, prices));
        Receive(new Msg.CSRspBuyGoods { Consumes = { prices } });
        Compare();

        void Compare()
        {
            var before = Owned;
            Login(account.Clone());
            Assert.Equal(Owned, before);
        }
    }

    private static string Owned => string.Join("\n",
        ItemStorage.Kinds.Select(kind => $"{kind.Key} {kind.Value.Count(SampleParameters(kind.Key)[0])}").Order(StringComparer.Ordinal));

    private static int[] SampleParameters(Msg.ITEMTYPE type) => type switch
    {
        Msg.ITEMTYPE.Role => [(int)Tables.Roles.Datas[^1].Id],
        Msg.ITEMTYPE.Skin => [(int)Tables.Skins.Dict.Keys.First()],
        Msg.ITEMTYPE.GravestoneSkin or Msg.ITEMTYPE.GorlinSkin or Msg.ITEMTYPE.Expression or Msg.ITEMTYPE.HeadPic
            or Msg.ITEMTYPE.HeadPicFrame => [2],
        Msg.ITEMTYPE.Crystal => [(int)Tables.Runes.Datas[0].Id, 5],
        Msg.ITEMTYPE.RoleExperienceCard or Msg.ITEMTYPE.SkinExperienceCard =>
            [(int)Tables.ExperienceCards.Datas.First(card => card.Type == type).Id, 2],
        Msg.ITEMTYPE.InternalProp => [(int)Tables.Props.Datas[0].Id, 2],
        Msg.ITEMTYPE.DiscountTicket => [(int)Tables.Coupons.Datas[0].Id, 1, 0],
        Msg.ITEMTYPE.ActivityProp => [1, 2],
        _ => [20],
    };

    private static bool IsListOf<T>(FieldDescriptor list) =>
        list is { IsRepeated: true, IsMap: false, FieldType: FieldType.Message } && list.MessageType.ClrType == typeof(T);
}
