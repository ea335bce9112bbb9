namespace Skirmish.Content;

/// <summary>
/// What a player owns, as sign-in tells it, changes by awards and prices in this one way: on the server, and in the game that
/// hears of it.
/// </summary>
public static class Purse
{
    public static void Give(Msg.CSRspLogin owner, params IEnumerable<Msg.Award> awards)
    {
        foreach (var award in awards)
            Add(owner, Item.Of(award));
    }

    /// <summary>Takes all of it, or nothing when he has less.</summary>
    public static bool Pay(Msg.CSRspLogin owner, params IReadOnlyList<Msg.Consume> prices)
    {
        var items = prices.Select(Item.Of).ToList();
        if (!items.TrueForAll(item => Held(owner, item.Type) >= item.Count))
            return false;
        foreach (var item in items)
            Add(owner, item with { Count = -item.Count });
        return true;
    }

    private static uint Held(Msg.CSRspLogin owner, Msg.ITEMTYPE type) => type switch
    {
        Msg.ITEMTYPE.Money => owner.Base.Money,
        Msg.ITEMTYPE.Diamond => owner.Base.Diamond,
        Msg.ITEMTYPE.SoulCrystal => owner.Extra.SoulCrystal,
        _ => 0,
    };

    private static void Add(Msg.CSRspLogin owner, Item item)
    {
        switch (item.Type)
        {
            case Msg.ITEMTYPE.Money:
                owner.Base.Money += (uint)item.Count;
                break;

            case Msg.ITEMTYPE.Diamond:
                owner.Base.Diamond += (uint)item.Count;
                break;

            case Msg.ITEMTYPE.SoulCrystal:
                owner.Extra.SoulCrystal += (uint)item.Count;
                break;

            case Msg.ITEMTYPE.Role:
                var role = (uint)item.Id;
                owner.Role.Roles.Add(new Msg.RoleData { Id = role, SkinId = role * 100, Lvl = 1, CrystalPage = 1 });
                break;
        }
    }
}
