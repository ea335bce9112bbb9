using System.Globalization;

namespace Skirmish.Screens;

/// <summary>Icons by type and by name or id.</summary>
public static class IconSpriteManager
{
    private static readonly Dictionary<string, Sprite?>[] SpriteDictTable =
        [.. Enumerable.Range(0, (int)IconSpriteType.Count).Select(_ => new Dictionary<string, Sprite?>())];

    // For types without their own folder. Loaded on first use.
    private static readonly Lazy<SpriteTable?>[] SpriteTables =
        [.. Enum.GetNames<IconSpriteType>()
            .Select(kind => new Lazy<SpriteTable?>(() => ResourceManager.Load<SpriteTable>($"IconTable/{kind}")))];

    public static Sprite? Get(IconSpriteType type, uint id) => Get(type, id.ToString(CultureInfo.InvariantCulture));

    /// <summary>Returns null if the name is empty or the icon does not exist.</summary>
    public static Sprite? Get(IconSpriteType type, string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;

        var cache = SpriteDictTable[(int)type];
        if (cache.TryGetValue(name, out var sprite))
            return sprite;

        if (SpriteTables[(int)type].Value is { } table)
            return cache[name] = table.GetSprite(name);

        sprite = ResourceManager.Load<Sprite>($"Icons/{type}/{name}");
        if (sprite)
            cache.Add(name, sprite);
        return sprite;
    }

    /// <summary>True if an image file exists. Generated placeholders do not count.</summary>
    public static bool Has(IconSpriteType type, string name) => Package.Find($"art/Icons/{type}/{name}") != null;

    public static void Clear()
    {
        foreach (var sprites in SpriteDictTable)
            sprites.Clear();
    }
}
