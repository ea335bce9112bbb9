namespace Skirmish.Lobby;

/// <summary>
/// Access to the player's items of one type. The manager that stores them registers it once: <c>ItemStorage.Register(...)</c>.
/// </summary>
/// <param name="Count">Returns how many items with this ID the player has.</param>
/// <param name="Change">Adds items, or removes them if the count is negative.</param>
/// <param name="Shortage">Key of the text for a player who has too few. Null if the items cannot be used to pay.</param>
public sealed record ItemStorage(Func<int, long> Count, Action<Item> Change, string? Shortage = null)
{
    private static readonly Dictionary<Msg.ITEMTYPE, ItemStorage> All = [];

    public static void Register(Msg.ITEMTYPE type, Func<int, long> count, Action<Item> change, string? shortage = null) =>
        All[type] = new(count, change, shortage);

    public static IReadOnlyDictionary<Msg.ITEMTYPE, ItemStorage> Kinds => All;

    /// <summary>Returns null for types that are only displayed, such as a chest whose contents are listed separately.</summary>
    public static ItemStorage? Of(Msg.ITEMTYPE type) => All.GetValueOrDefault(type);

    public static long CountOf(Item item) => Of(item.Type)?.Count(item.Id) ?? 0;

    /// <summary>The player owns this item permanently, and would get coins instead of a second one.</summary>
    public static bool OwnsPermanently(Msg.Award award) => Purse.IsUnique(award.Type) && CountOf(Item.Of(award)) > 0;
}
