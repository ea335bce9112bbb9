namespace Skirmish.Content;

/// <summary>
/// What a player owns, as sign-in tells it, changes by awards and prices in this one way: on the server, and in the game that
/// hears of it.
/// </summary>
public static partial class Purse
{
    // Merged into a record it leaves everything as it was, and no place for things is missing.
    private static readonly Msg.CSRspLogin Places = new()
    {
        Base = new(), Extra = new(), Role = new(), SkinList = new(), CrystalList = new(), CrystalPages = new(), Piece = new(),
        Ticket = new(), Lottery = new(), BattleStage = new(), ExperienceCard = new(), CommonExpression = new(), Prop = new(),
    };

    /// <returns>
    /// What he is to be told of it: a second one of what he has already turns into coins, so it may be more than was given.
    /// </returns>
    public static List<Msg.Award> Give(Msg.CSRspLogin owner, params IEnumerable<Msg.Award> awards)
    {
        owner.MergeFrom(Places);
        var told = new List<Msg.Award>();
        foreach (var award in awards)
        {
            var item = Item.Of(award);
            var kind = Kinds.GetValueOrDefault(item.Type);
            if (kind?.Exchange is { } worth && item.Count > 0 && kind.Count(owner, item) > 0)
            {
                var coins = new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { (int)worth(item) }, BoxId = award.BoxId };
                told.AddRange([Util.AsOwned(award), coins]);
                item = Item.Of(coins);
            }
            else
            {
                told.Add(award);
            }
            Change(owner, item);
        }
        return told;
    }

    /// <summary>A second one of what somebody has for good would only be coins.</summary>
    public static bool IsForOnce(Msg.ITEMTYPE type) => Kinds.GetValueOrDefault(type)?.Exchange != null;

    /// <summary>He has it for good, and a second one would only be coins.</summary>
    public static bool HasForGood(Msg.CSRspLogin owner, Msg.Award award)
    {
        owner.MergeFrom(Places);
        return IsForOnce(award.Type) && Kinds[award.Type].Count(owner, Item.Of(award)) > 0;
    }

    /// <summary>Takes all of it, or nothing when he has less.</summary>
    public static bool Pay(Msg.CSRspLogin owner, params IReadOnlyList<Msg.Consume> prices)
    {
        owner.MergeFrom(Places);
        var items = prices.Where(price => price.Type != Msg.ITEMTYPE.Null).Select(Item.Of)
            .GroupBy(item => (item.Type, item.Id)).Select(same => same.First() with { Count = same.Sum(item => item.Count) }).ToList();
        if (!items.TrueForAll(item => Kinds.GetValueOrDefault(item.Type) is { Pays: true } kind && kind.Count(owner, item) >= item.Count))
            return false;
        foreach (var item in items)
            Change(owner, item with { Count = -item.Count });
        return true;
    }

    private static void Change(Msg.CSRspLogin owner, Item item)
    {
        if (item.Count != 0)
            Kinds.GetValueOrDefault(item.Type)?.Change(owner, item);
    }
}
