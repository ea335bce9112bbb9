using Google.Protobuf.Collections;

namespace Skirmish.Content;

/// <content>
/// Where each item type is stored in the player's record. Types that are missing here are only displayed, such as a chest whose
/// contents are listed separately.
/// </content>
public static partial class Purse
{
    private static readonly Kind Expressions = Unique(
        (owner, item) => ExpressionsOf(owner, item.Type).ExpressionList.Contains((uint)item.Id),
        (owner, item) => ExpressionsOf(owner, item.Type).ExpressionList.Add((uint)item.Id),
        item => Tables.Expressions.Datas.FirstOrDefault(row => row.Id == item.Id && row.Type == item.Type)?.ExchangeMoney);

    private static readonly Kind Cards = Stackable(owner => owner.ExperienceCard.CardList, id => (uint)id);

    private static readonly Dictionary<Msg.ITEMTYPE, Kind> Kinds = new()
    {
        [Msg.ITEMTYPE.Money] = Currency(owner => owner.Base.Money, (owner, sum) => owner.Base.Money = sum),
        [Msg.ITEMTYPE.Diamond] = new((owner, _) => owner.Base.Diamond, ChangeDiamonds, Pays: true),
        [Msg.ITEMTYPE.SkinPiece] = Currency(owner => owner.Piece.SkinPieceCount, (owner, sum) => owner.Piece.SkinPieceCount = sum),
        [Msg.ITEMTYPE.Ticket] = Currency(owner => owner.Ticket.TicketCnt, (owner, sum) => owner.Ticket.TicketCnt = sum),
        [Msg.ITEMTYPE.SoulStone] = Currency(owner => owner.Lottery.SoulStone, (owner, sum) => owner.Lottery.SoulStone = sum),
        [Msg.ITEMTYPE.LotteryTicket] = Currency(owner => owner.Lottery.Ticket, (owner, sum) => owner.Lottery.Ticket = sum),
        [Msg.ITEMTYPE.SoulCrystal] = Currency(owner => owner.Extra.SoulCrystal, (owner, sum) => owner.Extra.SoulCrystal = sum),
        [Msg.ITEMTYPE.Medal] = new((owner, _) => owner.BattleStage.Medal, (owner, item) => AddMedals(owner, (uint)item.Count)),

        [Msg.ITEMTYPE.Crystal] = new(
            (owner, item) => FindRune(owner, item)?.Count ?? 0,
            (owner, item) =>
            {
                if (FindRune(owner, item) is not { } rune)
                    owner.CrystalList.Items.Add(rune = new() { Id = (uint)item.Id, Lvl = 1 });
                rune.Count = AddClamped(rune.Count, item.Count);
            },
            Pays: true),
        [Msg.ITEMTYPE.RoleExperienceCard] = Cards,
        [Msg.ITEMTYPE.SkinExperienceCard] = Cards,
        [Msg.ITEMTYPE.InternalProp] = Stackable(owner => owner.Prop.Items, id => (uint)id),
        [Msg.ITEMTYPE.ActivityProp] = Stackable(owner => owner.ActPropList, id => $"{id}"),
        [Msg.ITEMTYPE.DiscountTicket] = new((owner, item) => Coupons(owner, item).Count, ChangeCoupons, Pays: true),

        [Msg.ITEMTYPE.Role] = Unique(
            (owner, item) => owner.Role.Roles.Any(role => role.Id == item.Id && role.ExperienceEndTime == 0),
            AddRole,
            item => Tables.GetRoleInfo((uint)item.Id)?.ExchangeMoney),
        [Msg.ITEMTYPE.Skin] = Unique(
            (owner, item) => owner.SkinList.Items.Any(skin => skin.Id == item.Id && skin.ExperienceEndTime == 0),
            AddSkin,
            item => Tables.Skins.GetData((uint)item.Id)?.ExchangeMoney),
        [Msg.ITEMTYPE.GravestoneSkin] = Expressions,
        [Msg.ITEMTYPE.GorlinSkin] = Expressions,
        [Msg.ITEMTYPE.Expression] = Expressions,
        [Msg.ITEMTYPE.HeadPic] = Unique(
            (owner, item) => owner.HeadPicList.GetValueOrDefault((uint)item.Id, -1) == 0,
            (owner, item) => owner.HeadPicList[(uint)item.Id] = item.EndTime,
            item => Tables.GetPlayerHeadPicData((uint)item.Id)?.ExchangeMoney),
        [Msg.ITEMTYPE.HeadPicFrame] = Unique(
            (owner, item) => owner.HeadPicFrameList.GetValueOrDefault((uint)item.Id, -1) == 0,
            (owner, item) => owner.HeadPicFrameList[(uint)item.Id] = item.EndTime,
            item => Tables.GetPlayerPicFrameData((uint)item.Id)?.ExchangeMoney),
    };

    /// <param name="Pays">Prices can require items of this type.</param>
    /// <param name="Exchange">Returns the number of coins that replace a duplicate. Null if a player can own several.</param>
    private sealed record Kind(
        Func<Msg.CSRspLogin, Item, long> Count, Action<Msg.CSRspLogin, Item> Change, bool Pays = false,
        Func<Item, uint>? Exchange = null);

    private static Kind Currency(Func<Msg.CSRspLogin, uint> get, Action<Msg.CSRspLogin, uint> set) =>
        new((owner, _) => get(owner), (owner, item) => set(owner, AddClamped(get(owner), item.Count)), Pays: true);

    private static Kind Stackable<T>(Func<Msg.CSRspLogin, MapField<T, uint>> counts, Func<int, T> key) where T : notnull => new(
        (owner, item) => counts(owner).GetValueOrDefault(key(item.Id)),
        (owner, item) => counts(owner)[key(item.Id)] = AddClamped(counts(owner).GetValueOrDefault(key(item.Id)), item.Count),
        Pays: true);

    private static Kind Unique(Func<Msg.CSRspLogin, Item, bool> has, Action<Msg.CSRspLogin, Item> add, Func<Item, uint?> exchangeValue) =>
        new((owner, item) => has(owner, item) ? 1 : 0, add, Exchange: item => exchangeValue(item) ?? 0);

    private static uint AddClamped(uint sum, int change) => (uint)Math.Clamp((long)sum + change, 0, uint.MaxValue);

    // Free diamonds are spent first.
    private static void ChangeDiamonds(Msg.CSRspLogin owner, Item item)
    {
        owner.Base.Diamond = AddClamped(owner.Base.Diamond, item.Count);
        owner.FreeDiamond = AddClamped(owner.FreeDiamond, item.Count);
    }

    private static Msg.CSDTCrystalItem? FindRune(Msg.CSRspLogin owner, Item item) =>
        owner.CrystalList.Items.FirstOrDefault(rune => rune.Id == item.Id);

    // The progress from a trial of the fighter is kept.
    private static void AddRole(Msg.CSRspLogin owner, Item item)
    {
        var id = (uint)item.Id;
        var role = owner.Role.Roles.Concat(owner.Role.NotRoles).FirstOrDefault(role => role.Id == id)
            ?? new() { Id = id, SkinId = SkinIds.DefaultOf(id), Lvl = 1, CrystalPage = 1 };
        owner.Role.Roles.Remove(role);
        owner.Role.NotRoles.Remove(role);
        role.ExperienceEndTime = 0;
        owner.Role.Roles.Add(role);
        owner.Stat.LastRole = id;
    }

    private static void AddSkin(Msg.CSRspLogin owner, Item item)
    {
        var id = (uint)item.Id;
        if (owner.SkinList.Items.FirstOrDefault(skin => skin.Id == id) is { } onTrial)
            onTrial.ExperienceEndTime = 0;
        else
            owner.SkinList.Items.Add(new Msg.CSDTSkinItem { Id = id });
        if (Tables.Skins.GetData(id) is { HeadPicId: not 0 and var portrait })
            owner.HeadPicList[portrait] = 0;
    }

    private static Msg.CSDTExpression ExpressionsOf(Msg.CSRspLogin owner, Msg.ITEMTYPE type)
    {
        var collections = owner.CommonExpression.List;
        if (collections.FirstOrDefault(collection => collection.Type == type) is not { } collection)
            collections.Add(collection = new() { Type = type });
        return collection;
    }

    private static RepeatedField<long> Coupons(Msg.CSRspLogin owner, Item item)
    {
        var id = $"{item.Id}";
        if (owner.Coupon.FirstOrDefault(group => group.Id == id) is not { } group)
            owner.Coupon.Add(group = new() { Id = id });
        return group.EndTimes;
    }

    private static void ChangeCoupons(Msg.CSRspLogin owner, Item item)
    {
        var coupons = Coupons(owner, item);
        if (item.Count > 0)
            coupons.Add(Enumerable.Repeat(item.EndTime, item.Count));
        for (var i = item.Count; i < 0; i++)
            coupons.Remove(coupons.MinBy(end => end == 0 ? long.MaxValue : end));
    }
}
