/*
 * Cuts the box into horizontal bands at the holes' edges and fills each band from left to right
 * around the holes, so that overlapping holes stay open and no dark area is painted twice.
 * Flashing holes then get a white sprite on top.
 */
namespace Skirmish.Client;

/// <summary>Darkens its rectangle except for some holes, which may flash.</summary>
public sealed class Spotlight : Graphic
{
    private const float Darkness = 0.6f;
    private const float MaxFlashAlpha = 0.2f;
    private const double FlashTime = 0.5;

    /// <summary>In local coordinates.</summary>
    public List<(Rect Area, bool Flash)> Holes { get; } = [];

    protected override void Draw(in Brush brush, in Rect box)
    {
        var dark = brush.In(Theme.Backdrop with { a = Darkness });
        float[] edges = [box.y, .. Holes.SelectMany(static hole => new[] { hole.Area.y, hole.Area.Max.Y }), box.Max.Y];
        Array.Sort(edges);
        for (var i = 1; i < edges.Length; i++)
            DrawBand(dark, box, edges[i - 1], edges[i]);

        // The phase runs from 0 to 2 in each period, and the alpha rises and falls with it: 0.1
        // after 0.125 s, 0.2 after 0.25 s, 0 again after 0.5 s.
        var phase = (float)(Clock.RealTime / FlashTime % 1 * 2);
        var bright = brush.In(Color.White with { a = (1 - MathF.Abs(1 - phase)) * MaxFlashAlpha });
        foreach (var (hole, flash) in Holes)
        {
            if (flash)
                bright.Sprite(Shapes.Box, hole);
        }
    }

    /// <summary>Fills the space between the holes in one horizontal band.</summary>
    private void DrawBand(in Brush dark, in Rect box, float bottom, float top)
    {
        if (top <= bottom)
            return;
        var left = box.x;
        foreach (var (hole, _) in Holes.OrderBy(static hole => hole.Area.x))
        {
            if (hole.y >= top || hole.Max.Y <= bottom)
                continue;
            if (hole.x > left)
                dark.Sprite(Shapes.Box, new(left, bottom, hole.x - left, top - bottom));
            // A hole inside a wider one must not move the edge back: after 0 to 10, a hole from 2
            // to 5 leaves it at 10.
            left = Math.Max(left, hole.Max.X);
        }
        if (box.Max.X > left)
            dark.Sprite(Shapes.Box, new(left, bottom, box.Max.X - left, top - bottom));
    }
}
