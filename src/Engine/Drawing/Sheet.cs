using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>One texture of the graphics card: a page of the atlas, a picture of its own, or what a camera draws into.</summary>
internal sealed class Sheet(int width, int height, SKBitmap? pixels)
{
    public readonly int Width = width;
    public readonly int Height = height;

    /// <summary>None when only the card has them.</summary>
    public SKBitmap? Pixels { get; private set; } = pixels;

    /// <summary>What it shows is drawn by a camera.</summary>
    public bool IsTarget { get; init; }

    /// <summary>Nobody else holds the pixels, and they can be painted again.</summary>
    public bool Passing { get; init; }

    /// <summary>Nothing shows through anywhere.</summary>
    public bool Opaque { get; init; }

    /// <summary>For one large picture, if parts of it are empty.</summary>
    public Gaps? Gaps { get; init; }

    /// <summary>Beyond its edges the picture begins again.</summary>
    public bool Repeat { get; init; }

    /// <summary>Without it, every pixel keeps its edges when drawn large.</summary>
    public bool Smooth { get; init; } = true;

    public CardTexture? OnCard { get; set; }

    /// <summary>For pages of the atlas: the frame in which they were begun.</summary>
    public int BegunAt { get; init; } = int.MaxValue;

    /// <summary>The frame in which it was last used.</summary>
    public int LastDrawn { get; set; } = Clock.Frame;

    public Sheet(SKBitmap pixels) : this(pixels.Width, pixels.Height, pixels) { }

    /// <summary>It was given up with all that lay on it.</summary>
    public bool IsGone { get => field || (Passing && OnCard is { Batch.IsClosed: true }); set; }

    /// <summary>The card has it all.</summary>
    public void Sent()
    {
        if (!Passing)
            return;
        Pixels?.Dispose();
        Pixels = null;
    }
}

/// <summary>The number under which a card knows a texture. It goes back once nobody holds it any more.</summary>
internal sealed class CardTexture(Batch batch, uint name)
{
    public readonly Batch Batch = batch;
    public readonly uint Name = name;

    ~CardTexture() => Batch.GiveBack(Name);

    /// <summary>Now: in a lobby where nothing is left to collect, nobody would come to collect it.</summary>
    public void GiveBack()
    {
        GC.SuppressFinalize(this);
        Batch.GiveBack(Name);
    }
}

/// <summary>A part of a sheet. Places on it run from 0 to 1, right and up, as on every picture.</summary>
internal readonly record struct Spot(Sheet Sheet, Vector2 Origin, Vector2 Size)
{
    /// <summary>The part of a picture that shows anything, from 0 to 1. What lies around it need not be painted.</summary>
    public Rect Shown { get; init; } = Brush.Whole;

    public static Spot Of(Sheet sheet, SKRectI area)
    {
        var scale = new Vector2(1f / sheet.Width, 1f / sheet.Height);
        return new(sheet, new Vector2(area.Left, area.Bottom) * scale, new Vector2(area.Width, -area.Height) * scale);
    }

    public static Spot Whole(Sheet sheet) => Of(sheet, new(0, 0, sheet.Width, sheet.Height));

    public Vector2 At(Vector2 place) => Origin + place * Size;
}
