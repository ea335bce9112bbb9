using System.Globalization;

namespace Skirmish.Client;

/// <summary>An attribute bonus of a level or an outfit, in hundredths of a percent.</summary>
/// <param name="Before">The previous value. Null if there is nothing to compare.</param>
public sealed record Bonus(string Name, uint? Before, uint After)
{
    public static string Percent(uint value) => string.Create(CultureInfo.InvariantCulture, $"+{value / 100f:0.0#}%");

    /// <summary>The bonuses of a fighter's level, compared with the level before.</summary>
    public static IEnumerable<Bonus> OfRole(uint before, uint after)
    {
        var (previous, current) = (Tables.GetRoleLvData(before) ?? new(), Tables.GetRoleLvData(after) ?? new());
        return
        [
            new(Texts.Get("Role_19"), previous.AttackCoefficient, current.AttackCoefficient),
            new(Texts.Get("Role_20"), previous.DefCoefficient, current.DefCoefficient),
        ];
    }

    /// <summary>The bonuses and features of an outfit, as text.</summary>
    public static IEnumerable<string> OfSkin(SkinData skin) =>
        skin.AttrInc.Select(bonus => $"{Texts.Get($"AttrInc_{bonus.Type}")} {Percent(bonus.Value)}")
            .Concat(skin.BaseData?.Features.Select(feature => feature.Desc) ?? []);

    /// <summary>The bonuses of the player's own level, which apply to every fighter.</summary>
    public static IEnumerable<Bonus> OfPlayer(uint before, uint after)
    {
        var previous = Tables.GetPlayerLevel(before)?.LvlAttrs ?? [];
        var current = Tables.GetPlayerLevel(after)?.LvlAttrs ?? [];
        return Enumerable.Range(0, 2).Select(i => new Bonus(
            Texts.Get($"Rune_Gen_Attr_{i + 1}"), previous.ElementAtOrDefault(i), current.ElementAtOrDefault(i)));
    }
}
