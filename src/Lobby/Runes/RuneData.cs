namespace Skirmish.Lobby;

/// <summary>A rune that the player owns, called a charm on the screen. Pieces of it raise its level.</summary>
public sealed class RuneData(uint id)
{
    public uint ID => id;

    /// <summary>The row of the table. Must not be modified.</summary>
    public Msg.CrystalData? BaseData { get; } = Tables.GetRune(id);

    public uint Lv { get; internal set => field = Math.Max(1, value); } = 1;

    public uint ChipCount { get; internal set; }

    public string Name => BaseData?.Name ?? "";
    public Msg.CRYSTALQUALITY Quality => BaseData?.Quality ?? Msg.CRYSTALQUALITY.Common;
    public bool IsMaxLv => Lv >= Tables.GetRuneMaxLevel(Quality);

    /// <summary>What the next level costs; null at the highest level.</summary>
    public Msg.CrystalUpgradeConsume? Upgrade => Tables.GetRuneUpgrade(Quality, Lv + 1);

    public uint UpgradeNeedChipCount => Upgrade?.PieceCount ?? 0;

    public bool HasEnoughChipToUpgrade => Upgrade is { } next && ChipCount >= next.PieceCount;

    /// <summary>The price of its pieces, which can be sold at the highest level.</summary>
    public uint AllTransformPrices => ChipCount * Tables.GetRunePiecePrice(Quality);
}
