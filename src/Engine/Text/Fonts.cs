using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>A glyph, independent of the font size.</summary>
/// <param name="Face">Index of the font in <see cref="Fonts"/>.</param>
/// <param name="Advance">Distance to the next character, relative to the font size.</param>
internal readonly record struct CharShape(byte Face, ushort Glyph, float Advance);

/// <summary>
/// The packaged fonts, with the system's fonts as a fallback. Each character uses the first font that contains it. Hinting and
/// kerning are disabled, so that the width of a line is proportional to the font size.
/// </summary>
internal static class Fonts
{
    private const float MeasuredSize = 1000;

    // Latin, Greek and Cyrillic letters come first, so that they all use the same font.
    private static readonly string[] Files = ["NotoSans-Medium", "NotoSansSC-Medium", "NotoSansKR-Medium", "NotoColorEmoji"];

    // All fonts have the size that is used to measure characters.
    private static readonly List<SKFont> Loaded =
        [.. Files.Select(Load).OfType<SKTypeface>().DefaultIfEmpty(SKTypeface.Default).Select(Measuring)];

    // A rounded, bold font that only contains Latin letters. Null if the file is missing.
    private static readonly int? Heavy = AddHeavy("Baloo2-Bold");

    private static readonly Dictionary<(int Rune, bool Heavy), CharShape> Shapes = [];
    private static readonly Dictionary<int, SKFont> RenderingFonts = [];

    /// <summary>Characters that no font contains are shown as an empty box.</summary>
    /// <param name="heavy">True for the heavy font that is used for a few large texts.</param>
    public static CharShape ShapeOf(int rune, bool heavy = false)
    {
        if (!Shapes.TryGetValue((rune, heavy), out var shape))
            Shapes[(rune, heavy)] = shape = IsInvisible(rune) ? default : Find(rune, heavy);
        return shape;
    }

    public static SKFont Sized(int face, float size) => Sized(Loaded[face].Typeface, size * Loaded[face].Size / MeasuredSize);

    /// <summary>Returns a cached font with a different size. Only valid until the next call.</summary>
    public static SKFont ForPainting(int face, float size)
    {
        if (!RenderingFonts.TryGetValue(face, out var font))
            RenderingFonts[face] = font = Sized(face, size);
        font.Size = size * Loaded[face].Size / MeasuredSize;
        return font;
    }

    /// <summary>True if the font is already bold.</summary>
    public static bool IsBold(int face) => face == Heavy;

    private static CharShape Find(int rune, bool heavy)
    {
        var face = heavy && Heavy is { } heavyFace && Loaded[heavyFace].ContainsGlyph(rune) ? heavyFace : Math.Max(FindFace(rune), 0);
        var glyph = Loaded[face].GetGlyph(rune);
        Span<float> advance = stackalloc float[1];
        Loaded[face].GetGlyphWidths([glyph], advance, []);
        return new((byte)face, glyph, advance[0] / MeasuredSize);
    }

    private static int FindFace(int rune)
    {
        var face = Loaded.FindIndex(font => font.ContainsGlyph(rune));
        if (face >= 0 || Loaded.Count > byte.MaxValue || SKFontManager.Default.MatchCharacter(rune) is not { } fallback)
            return face;
        Loaded.Add(Measuring(fallback));
        return Loaded.Count - 1;
    }

    /// <summary>Adds the heavy font, scaled so that its capital letters are as high as those of the first font.</summary>
    private static int? AddHeavy(string name)
    {
        if (Load(name) is not { } face)
            return null;
        var font = Measuring(face);
        font.Size *= Loaded[0].Metrics.CapHeight / font.Metrics.CapHeight;
        Loaded.Add(font);
        return Loaded.Count - 1;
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
            Log.Error($"The font {name} is missing or damaged. Other fonts are used instead.");
        return face;
    }

    // Control characters such as joiners, variation selectors and directional marks. They are not supported.
    private static bool IsInvisible(int rune) =>
        rune is < ' ' or (>= 0x200B and <= 0x200F) or (>= 0x2028 and <= 0x202E) or (>= 0x2060 and <= 0x206F)
            or (>= 0xFE00 and <= 0xFE0F) or 0xFEFF or (>= 0xE0000 and <= 0xE0FFF);
}
