using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// Generates placeholders for missing icons and sounds. Each key gets its own color and letters, or its own tone.
/// </summary>
internal static partial class PlaceholderAsset
{
    private const int Size = 96;

    /// <summary>A disc with the initials of the key's last part, or its last digits.</summary>
    public static Texture Icon(string key)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new(0, 0, Size, Size));
        var hue = Hash(key) % 360;
        using var disc = new SKPaint { Color = SKColor.FromHsl(hue, 45, 42), IsAntialias = true };
        using var outline = new SKPaint
            { Color = SKColor.FromHsl(hue, 60, 62), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4 };
        canvas.DrawCircle(Size / 2f, Size / 2f, Size / 2f - 2, disc);
        canvas.DrawCircle(Size / 2f, Size / 2f, Size / 2f - 4, outline);

        var letters = Initials(key[(key.LastIndexOf('/') + 1)..]);
        using var font = Fonts.Sized(0, letters.Length > 2 ? 30 : 42);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.DrawText(letters, Size / 2f, Size / 2f + font.Size * 0.36f, SKTextAlign.Center, font, white);
        return new VectorTexture(recorder.EndRecording(), Size, Size) { ObjectName = key };
    }

    private static string Initials(string name)
    {
        var digits = string.Concat(name.Where(char.IsAsciiDigit));
        if (digits.Length > 0)
            return digits[Math.Max(digits.Length - 4, 0)..];
        var letters = string.Concat(name.Where((c, i) => char.IsLetter(c) && (i == 0 || char.IsUpper(c) || name[i - 1] == '_')));
        return letters.ToUpperInvariant()[..Math.Min(letters.Length, 3)];
    }

    /// <summary>A hash that is the same in every run, unlike <see cref="string.GetHashCode()"/>.</summary>
    private static uint Hash(string key) => key.Aggregate(2166136261u, (hash, c) => (hash ^ c) * 16777619);
}
