namespace Skirmish.Content;

/// <summary>
/// All changes to what a player owns, which is stored in the form of the login reply. Server and game use the same code, so that
/// both get the same result.
/// </summary>
public static partial class Purse
{
    // Merged into a record, this adds missing messages and leaves everything else unchanged.
    private static readonly Msg.CSRspLogin EmptyRecord = new()
    {
        Base = new(), Extra = new(), Role = new(), SkinList = new(), CrystalList = new(), CrystalPages = new(), Piece = new(),
        Ticket = new(), Lottery = new(), BattleStage = new(), ExperienceCard = new(), CommonExpression = new(), Prop = new(), Stat = new(),
    };

    /// <returns>
    /// The awards to display. An item that the player already owns is followed by the coins that replace it, so there may be more
    /// awards than were given.
    /// </returns>
    public static List<Msg.Award> Give(Msg.CSRspLogin owner, params IEnumerable<Msg.Award> awards)
    {
        owner.MergeFrom(EmptyRecord);
        var displayed = new List<Msg.Award>();
        foreach (var award in awards)
        {
            var item = Item.Of(award);
            var kind = Kinds.GetValueOrDefault(item.Type);
            if (kind?.Exchange is { } exchange && item.Count > 0 && kind.Count(owner, item) > 0)
            {
                var coins = new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { (int)exchange(item) }, BoxId = award.BoxId };
                displayed.AddRange([Util.AsOwned(award), coins]);
                item = Item.Of(coins);
            }
            else
            {
                displayed.Add(award);
            }
            Change(owner, item);
        }
        return displayed;
    }

    /// <summary>True if a player can own only one item of this type, and gets coins instead of a second one.</summary>
    public static bool IsUnique(Msg.ITEMTYPE type) => Kinds.GetValueOrDefault(type)?.Exchange != null;

    /// <summary>The player owns this item permanently, and would get coins instead of a second one.</summary>
    public static bool OwnsPermanently(Msg.CSRspLogin owner, Msg.Award award)
    {
        owner.MergeFrom(EmptyRecord);
        return IsUnique(award.Type) && Kinds[award.Type].Count(owner, Item.Of(award)) > 0;
    }

    /// <summary>Takes all prices. Returns false and takes nothing if the player has too little.</summary>
    public static bool Pay(Msg.CSRspLogin owner, params IReadOnlyList<Msg.Consume> prices)
    {
        owner.MergeFrom(EmptyRecord);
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
