namespace Skirmish.Client;

/// <summary>An item for sale, as a <see cref="GoodsCard"/> shows it.</summary>
/// <param name="Press">Called when the card is pressed. Usually opens the purchase popup.</param>
public sealed record ShelfItem(string Name, Sprite? Picture, Action Press)
{
    public IReadOnlyList<Msg.Consume> Prices { get; init; } = [];

    /// <summary>
    /// Text shown instead of the prices: that the player owns the item, why it cannot be bought, or its price in real money.
    /// </summary>
    public string Tag { get; init; } = "";

    /// <summary>The line below the name.</summary>
    public string Note { get; init; } = "";

    /// <summary>Seconds until the offer or its discount ends. 0 hides the countdown.</summary>
    public double Remain { get; init; }

    public Rarity Rarity { get; init; }
    public bool IsNew { get; init; }

    /// <summary>The factor of the price: 0.8 for 20% off.</summary>
    public float Discount { get; init; } = 1;
}
