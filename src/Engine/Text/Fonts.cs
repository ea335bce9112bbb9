using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>What a character looks like before its size is known.</summary>
/// <param name="Face">An index into the faces of <see cref="Fonts"/>.</param>
/// <param name="Advance">The way to the next character, in shares of the type size.</param>
internal readonly record struct CharShape(byte Face, ushort Glyph, float Advance);

/// <summary>
/// The packaged font files, and behind them those of the system. Each character comes from the first that has it, measured
/// without hints and pairs, so that a line is as wide as its characters at any size.
/// </summary>
internal static class Fonts
{
    private const float MeasuredSize = 1000;

    // Latin, Greek and Cyrillic come from one design, also in words with rare letters.
    private static readonly string[] Files = ["NotoSans-Medium", "NotoSansSC-Medium", "NotoSansKR-Medium", "NotoColorEmoji"];

    // Each at the size that characters are measured in.
    private static readonly List<SKFont> Known =
        [.. Files.Select(Load).OfType<SKTypeface>().DefaultIfEmpty(SKTypeface.Default).Select(Measuring)];

    // Round and thick, with Latin letters only. Null if its file is missing.
    private static readonly int? Heavy = AddHeavy("Baloo2-Bold");

    private static readonly Dictionary<(int Rune, bool Heavy), CharShape> Shapes = [];
    private static readonly Dictionary<int, SKFont> Painting = [];

    /// <summary>A character that no font has shows as the first font's empty box.</summary>
    /// <param name="heavy">For the few great words.</param>
    public static CharShape ShapeOf(int rune, bool heavy = false)
    {
        if (!Shapes.TryGetValue((rune, heavy), out var shape))
            Shapes[(rune, heavy)] = shape = IsInvisible(rune) ? default : Find(rune, heavy);
        return shape;
    }

    public static SKFont Sized(int face, float size) => Sized(Known[face].Typeface, size * Known[face].Size / MeasuredSize);

    /// <summary>The same one each time, in another size.</summary>
    public static SKFont ForPainting(int face, float size)
    {
        if (!Painting.TryGetValue(face, out var font))
            Painting[face] = font = Sized(face, size);
        font.Size = size * Known[face].Size / MeasuredSize;
        return font;
    }

    /// <summary>Whether its letters are thick by themselves.</summary>
    public static bool IsBold(int face) => face == Heavy;

    private static CharShape Find(int rune, bool heavy)
    {
        var face = heavy && Heavy is { } own && Known[own].ContainsGlyph(rune) ? own : Math.Max(FaceWith(rune), 0);
        var glyph = Known[face].GetGlyph(rune);
        Span<float> advance = stackalloc float[1];
        Known[face].GetGlyphWidths([glyph], advance, []);
        return new((byte)face, glyph, advance[0] / MeasuredSize);
    }

    private static int FaceWith(int rune)
    {
        var face = Known.FindIndex(font => font.ContainsGlyph(rune));
        if (face >= 0 || Known.Count > byte.MaxValue || SKFontManager.Default.MatchCharacter(rune) is not { } other)
            return face;
        Known.Add(Measuring(other));
        return Known.Count - 1;
    }

    /// <summary>Makes its capitals as high as those of the first font, so that both stand well on one line.</summary>
    private static int? AddHeavy(string name)
    {
        if (Load(name) is not { } face)
            return null;
        var font = Measuring(face);
        font.Size *= Known[0].Metrics.CapHeight / font.Metrics.CapHeight;
        Known.Add(font);
        return Known.Count - 1;
    }

    private static SKFont Measuring(SKTypeface face) => Sized(face, MeasuredSize);

    private static SKFont Sized(SKTypeface face, float size) => new(face, size)
    {
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
        Edging = SKFontEdging.Antialias,
    };

    private static SKTypeface? Load(string name)
    {
        var face = Package.Find($"fonts/{name}") is { } path ? SKTypeface.FromFile(path) : null;
        if (face is null)
            Log.Error($"The font {name} is missing or damaged; others stand in");
        return face;
    }

    // Joiners, variants of a sign, marks of direction: they change characters in ways that are not drawn here.
    private static bool IsInvisible(int rune) =>
        rune is < ' ' or (>= 0x200B and <= 0x200F) or (>= 0x2028 and <= 0x202E) or (>= 0x2060 and <= 0x206F)
            or (>= 0xFE00 and <= 0xFE0F) or 0xFEFF or (>= 0xE0000 and <= 0xE0FFF);
}
