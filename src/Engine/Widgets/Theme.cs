using System.Reflection;

namespace Skirmish.Engine;

/// <summary>Colours, type sizes and distances that everything on the screen shares. Templates call the colours by name.</summary>
public static class Theme
{
    /// <summary>What lies over a battle: dark and quiet, with light letters.</summary>
    public static readonly Color Backdrop = Of("#141A26");
    public static readonly Color Panel = Of("#1F283A");
    public static readonly Color Raised = Of("#2D3A56");
    public static readonly Color Line = Of("#47587F");
    public static readonly Color Text = Of("#FFF8EA");
    public static readonly Color Faint = Of("#9DABC4");
    public static readonly Color Shade = Of("#0A0E16B0");

    /// <summary>Everything else is paper, read in daylight: sheets, things on them, hollows in them, and two inks.</summary>
    public static readonly Color Paper = Of("#F6EDDB");
    public static readonly Color Card = Of("#FFFBF2");
    public static readonly Color Kraft = Of("#E8D8B8");
    public static readonly Color Ink = Of("#3B2A20");
    public static readonly Color Pencil = Of("#6B5745");
    public static readonly Color Moss = Of("#2C6736");
    public static readonly Color Cherry = Of("#A93023");

    /// <summary>The player's own among those of others: his row, his words.</summary>
    public static readonly Color Mine = Of("#CDE5DF");

    /// <summary>Lies on pictures of what the player does not have.</summary>
    public static readonly Color Locked = new(0.72f, 0.66f, 0.6f);

    /// <summary>The one thing to press, and what else matters.</summary>
    public static readonly Color Main = Of("#FFB52E");
    public static readonly Color Primary = Of("#277079");
    public static readonly Color Accent = Of("#FFC65A");
    public static readonly Color Good = Of("#4CC38A");
    public static readonly Color Bad = Of("#EF5B5F");

    /// <summary>How rare something is.</summary>
    public static readonly Color Plain = Of("#A9977F");
    public static readonly Color Fine = Of("#3F86C6");
    public static readonly Color Festive = Of("#8A5CC0");
    public static readonly Color Legendary = Of("#E08A1E");

    /// <summary>How a battle ended, when it was not won.</summary>
    public static readonly Color Lost = Of("#5E7391");
    public static readonly Color Drawn = Of("#A8845A");

    /// <summary>The player, the own side, the others, and whoever belongs to none: the same as in the battle's GameConfig.</summary>
    public static readonly Color Own = Of("#FFE08A");
    public static readonly Color Friend = Of("#4AA8FF");
    public static readonly Color Enemy = Of("#FF6A3C");
    public static readonly Color Neutral = Of("#E8E3D8");

    /// <summary>Heights of type in units of a screen, which is 540 high.</summary>
    public const float Small = 12, Normal = 16, Large = 22;

    /// <summary>Between things that stand side by side, and from them to the edge around them.</summary>
    public const float Gap = 8;

    private static readonly Dictionary<string, Color> Colors = typeof(Theme).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(field => field.FieldType == typeof(Color))
        .ToDictionary(field => field.Name, field => (Color)field.GetValue(null)!, StringComparer.OrdinalIgnoreCase);

    /// <summary>Reads "accent", or a colour by its parts.</summary>
    public static bool TryParse(string text, out Color color) =>
        Colors.TryGetValue(text, out color) || Color.TryParse(text, out color);

    private static Color Of(string parts) => Color.TryParse(parts, out var color) ? color : throw new FormatException(parts);
}
