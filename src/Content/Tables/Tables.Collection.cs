using System.Globalization;

namespace Skirmish.Content;

// Charms ("runes" in code), trial cards, and what else a player collects.
public static partial class Tables
{
    /// <summary>Parses a list such as "3,7". Charms that do not exist are left out.</summary>
    public static IEnumerable<Msg.CrystalData> ReadRunes(string ids) =>
        ids.Split(',').Select(id => GetRune(uint.TryParse(id, CultureInfo.InvariantCulture, out var number) ? number : 0))
            .OfType<Msg.CrystalData>();

    /// <summary>Each level unlocks new charms. Chests and the shop only contain charms that are unlocked at the player's level.</summary>
    public static IEnumerable<Msg.CrystalData> GetOpenRunes(uint level) =>
        PlayerLevels.Datas.Where(row => row.Lvl <= level).SelectMany(row => ReadRunes(row.Info));

    /// <summary>What a charm of this quality needs to reach the level; null if it cannot.</summary>
    public static Msg.CrystalUpgradeConsume? GetRuneUpgrade(Msg.CRYSTALQUALITY quality, uint level) =>
        RuneUpgrades.Datas.FirstOrDefault(row => row.Lvl == level)?.UpgradeConsumes
            .FirstOrDefault(need => need.Quality == quality && need.PieceCount > 0);

    public static uint GetRuneMaxLevel(Msg.CRYSTALQUALITY quality) => RuneUpgrades.Datas
        .Where(row => row.UpgradeConsumes.Any(need => need.Quality == quality)).Select(row => row.Lvl).DefaultIfEmpty().Max();

    /// <summary>The price of a piece that is no longer needed. The table may contain the prices in any order.</summary>
    public static uint GetRunePiecePrice(Msg.CRYSTALQUALITY quality) =>
        CommonCfgInfo.CrystalConvertPrice is { Count: > 2 } prices && quality is >= Msg.CRYSTALQUALITY.Common and < Msg.CRYSTALQUALITY.Max
            ? prices.Order().ElementAt((int)quality - 1)
            : 0;

    /// <summary>Number of charm slots that a player of this level has without paying for them.</summary>
    public static uint GetOpenRuneSlots(uint level) => (uint)RuneSlots.Datas.Count(slot => slot.Level <= level);

    /// <summary>The charm slot with this number, counted from 1.</summary>
    public static Msg.CrystalSlotData? GetRuneSlot(uint number) =>
        number == 0 ? null : RuneSlots.Datas.OrderBy(row => row.Level).ElementAtOrDefault((int)number - 1);

    /// <summary>The price of the player's n-th page. Pages beyond the end of the table cost as much as the last one in it.</summary>
    public static IReadOnlyList<Msg.Consume> GetRunePagePrice(uint count) =>
        (RunePages.Datas.FirstOrDefault(row => row.Count == count) ?? RunePages.Datas.MaxBy(row => row.Count))?.Consumes ?? [];

    public static Msg.ExperienceCardData? GetExperienceCard(uint id) => ExperienceCards.Datas.FirstOrDefault(card => card.Id == id);

    /// <summary>A pillow, a moth or an emote. IDs are only unique within a type.</summary>
    public static Msg.CommonExpressionData? GetExpression(Msg.ITEMTYPE type, uint id) =>
        Expressions.Datas.FirstOrDefault(row => row.Id == id && row.Type == type);

    public static Msg.CouponData? GetCoupon(uint id) => Coupons.Datas.FirstOrDefault(coupon => coupon.Id == id);

    public static Msg.ActivityPropItem? GetActivityProp(uint id) => ActivityProps.Datas.FirstOrDefault(prop => prop.Id == id);
}
