using System.Globalization;

namespace Skirmish.Screens;

/// <summary>The icons of roles, skills, goods and so on, by kind and by name or number.</summary>
public static class IconSpriteManager
{
    private static readonly Dictionary<string, Sprite?>[] SpriteDictTable =
        [.. Enumerable.Range(0, (int)IconSpriteType.Count).Select(_ => new Dictionary<string, Sprite?>())];

    // Of the kinds that have no folder of their own. Each is looked for once.
    private static readonly Lazy<SpriteTable?>[] SpriteTables =
        [.. Enum.GetNames<IconSpriteType>().Select(kind => new Lazy<SpriteTable?>(() => ResourceManager.Load<SpriteTable>($"IconTable/{kind}")))];

    public static Sprite? Get(IconSpriteType type, uint id) => Get(type, id.ToString(CultureInfo.InvariantCulture));

    /// <summary>Null without a name, and when there is no such icon.</summary>
    public static Sprite? Get(IconSpriteType type, string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;

        var known = SpriteDictTable[(int)type];
        if (known.TryGetValue(name, out var sprite))
            return sprite;

        if (SpriteTables[(int)type].Value is { } table)
            return known[name] = table.GetSprite(name);

        sprite = ResourceManager.Load<Sprite>($"Icons/{type}/{name}");
        if (sprite)
            known.Add(name, sprite);
        return sprite;
    }

    /// <summary>There is such a picture. Those that are made up for want of one do not count.</summary>
    public static bool Has(IconSpriteType type, string name) => Package.Find($"art/Icons/{type}/{name}") != null;

    public static void Clear()
    {
        foreach (var sprites in SpriteDictTable)
            sprites.Clear();
    }
}
