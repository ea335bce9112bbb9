using System.Reflection;

namespace Skirmish.Engine;

/// <summary>Common colors, font sizes and distances. Templates can use the colors by name.</summary>
public static class Theme
{
    /// <summary>Colors for elements above a battle: dark, with light text.</summary>
    public static readonly Color Backdrop = Of("#141A26");
    public static readonly Color Panel = Of("#1F283A");
    public static readonly Color Raised = Of("#2D3A56");
    public static readonly Color Line = Of("#47587F");
    public static readonly Color Text = Of("#FFF8EA");
    public static readonly Color Faint = Of("#9DABC4");
    public static readonly Color Shade = Of("#0A0E16B0");

    /// <summary>Colors for all other screens, which look like paper: sheets, cards, insets and text.</summary>
    public static readonly Color Paper = Of("#F6EDDB");
    public static readonly Color Card = Of("#FFFBF2");
    public static readonly Color Kraft = Of("#E8D8B8");
    public static readonly Color Ink = Of("#3B2A20");
    public static readonly Color Pencil = Of("#6B5745");
    public static readonly Color Moss = Of("#2C6736");
    public static readonly Color Cherry = Of("#A93023");

    /// <summary>Highlights the player's own entries in lists and chats.</summary>
    public static readonly Color Mine = Of("#CDE5DF");

    /// <summary>Tint for images of items that the player does not own.</summary>
    public static readonly Color Locked = new(0.72f, 0.66f, 0.6f);

    /// <summary>Colors for the main button and other emphasized elements.</summary>
    public static readonly Color Main = Of("#FFB52E");
    public static readonly Color Primary = Of("#277079");
    public static readonly Color Accent = Of("#FFC65A");
    public static readonly Color Good = Of("#4CC38A");
    public static readonly Color Bad = Of("#EF5B5F");

    /// <summary>Colors for rarity levels.</summary>
    public static readonly Color Plain = Of("#A9977F");
    public static readonly Color Fine = Of("#3F86C6");
    public static readonly Color Festive = Of("#8A5CC0");
    public static readonly Color Legendary = Of("#E08A1E");

    /// <summary>Colors for the result of a battle that was not won.</summary>
    public static readonly Color Lost = Of("#5E7391");
    public static readonly Color Drawn = Of("#A8845A");

    /// <summary>Colors for the player, their team, opponents and neutral objects. The same as in the battle's GameConfig.</summary>
    public static readonly Color Own = Of("#FFE08A");
    public static readonly Color Friend = Of("#4AA8FF");
    public static readonly Color Enemy = Of("#FF6A3C");
    public static readonly Color Neutral = Of("#E8E3D8");

    /// <summary>Font sizes in units. A screen has a height of 540 units.</summary>
    public const float Small = 12, Normal = 16, Large = 22;

    /// <summary>Default distance between elements, and between elements and edges.</summary>
    public const float Gap = 8;

    private static readonly Dictionary<string, Color> Colors = typeof(Theme).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(field => field.FieldType == typeof(Color))
        .ToDictionary(field => field.Name, field => (Color)field.GetValue(null)!, StringComparer.OrdinalIgnoreCase);

    /// <summary>Parses the name of a color, such as "accent", or a hexadecimal value.</summary>
    public static bool TryParse(string text, out Color color) =>
        Colors.TryGetValue(text, out color) || Color.TryParse(text, out color);

    private static Color Of(string hex) => Color.TryParse(hex, out var color) ? color : throw new FormatException(hex);
}
