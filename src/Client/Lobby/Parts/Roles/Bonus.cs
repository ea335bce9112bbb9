using System.Globalization;

namespace Skirmish.Client;

/// <summary>A value that a level or an outfit improves. The tables count in hundredths of a percent.</summary>
/// <param name="Before">Null if there was nothing to compare.</param>
public sealed record Bonus(string Name, uint? Before, uint After)
{
    public static string Percent(uint value) => string.Create(CultureInfo.InvariantCulture, $"+{value / 100f:0.0#}%");

    /// <summary>What fighters of these levels have.</summary>
    public static IEnumerable<Bonus> OfRole(uint before, uint after)
    {
        var (old, now) = (Tables.GetRoleLvData(before) ?? new(), Tables.GetRoleLvData(after) ?? new());
        return
        [
            new(Texts.Get("Role_19"), old.AttackCoefficient, now.AttackCoefficient),
            new(Texts.Get("Role_20"), old.DefCoefficient, now.DefCoefficient),
        ];
    }

    /// <summary>What an outfit does for whoever wears it.</summary>
    public static IEnumerable<string> OfSkin(SkinData skin) =>
        skin.AttrInc.Select(bonus => $"{Texts.Get($"AttrInc_{bonus.Type}")} {Percent(bonus.Value)}")
            .Concat(skin.BaseData?.Features.Select(feature => feature.Desc) ?? []);

    /// <summary>What the player himself brings along at these levels, whoever he plays.</summary>
    public static IEnumerable<Bonus> OfPlayer(uint before, uint after)
    {
        var old = Tables.GetPlayerLevel(before)?.LvlAttrs ?? [];
        var now = Tables.GetPlayerLevel(after)?.LvlAttrs ?? [];
        return Enumerable.Range(0, 2).Select(i => new Bonus(
            Texts.Get($"Rune_Gen_Attr_{i + 1}"), old.ElementAtOrDefault(i), now.ElementAtOrDefault(i)));
    }
}
