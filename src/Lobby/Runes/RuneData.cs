namespace Skirmish.Lobby;

/// <summary>A charm that the player has. More pieces of it make it better.</summary>
public sealed class RuneData(uint id)
{
    public uint ID => id;

    /// <summary>Its row of the table, not to be written.</summary>
    public Msg.CrystalData? BaseData { get; } = Tables.GetRune(id);

    public uint Lv { get; internal set => field = Math.Max(1, value); } = 1;

    public uint ChipCount { get; internal set; }

    public string Name => BaseData?.Name ?? "";
    public Msg.CRYSTALQUALITY Quality => BaseData?.Quality ?? Msg.CRYSTALQUALITY.Common;
    public bool IsMaxLv => Lv >= Tables.GetRuneMaxLevel(Quality);

    /// <summary>What the next level needs; null at the highest.</summary>
    public Msg.CrystalUpgradeConsume? Upgrade => Tables.GetRuneUpgrade(Quality, Lv + 1);

    public uint UpgradeNeedChipCount => Upgrade?.PieceCount ?? 0;

    public bool HasEnoughChipToUpgrade => Upgrade is { } next && ChipCount >= next.PieceCount;

    /// <summary>What its pieces are worth once they are needed no more.</summary>
    public uint AllTransformPrices => ChipCount * Tables.GetRunePiecePrice(Quality);
}
