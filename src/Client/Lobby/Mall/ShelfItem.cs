namespace Skirmish.Client;

/// <summary>An offer, as the shop's shelves show it.</summary>
/// <param name="Press">Shows it from near.</param>
public sealed record ShelfItem(string Name, Sprite? Picture, Action Press)
{
    public IReadOnlyList<Msg.Consume> Prices { get; init; } = [];

    /// <summary>What is written where the price would be: that it is the player's own, or why he cannot have it.</summary>
    public string Tag { get; init; } = "";

    /// <summary>A word below the name.</summary>
    public string Note { get; init; } = "";

    /// <summary>Seconds until it is gone, or costs more; 0 when that is far away.</summary>
    public double Remain { get; init; }

    public Rarity Rarity { get; init; }
    public bool IsNew { get; init; }

    /// <summary>0.8 for a fifth off.</summary>
    public float Discount { get; init; } = 1;
}
