using System.Runtime.InteropServices;

namespace Skirmish.Engine;

internal static partial class DrawList
{
    private static readonly List<SceneNode> Seen = [];
    private static Target? _coarse;

    // Copies the count, because handlers may show, hide or destroy objects. New objects are considered in the next frame.
    private static void UpdateVisibility()
    {
        foreach (var camera in Cameras)
        {
            var (mask, area, count) = (camera.Mask, camera.Area, Entries.Count);
            for (var i = 0; i < count; i++)
            {
                var renderer = Entries[i].Renderer;
                if (renderer.IsOn && Sees(mask, area, renderer) && renderer.SceneNode.See(Clock.Frame))
                    Seen.Add(renderer.SceneNode);
            }
        }
        for (var i = Seen.Count - 1; i >= 0; i--)
        {
            if (Seen[i].HideIfUnseen(Clock.Frame))
                Seen.RemoveAt(i);
        }
    }

    private static void Draw(Window window)
    {
        Target? target = null;
        window.Batch.Begin(null, window.Width, window.Height, Color.Black);
        foreach (var camera in Cameras)
        {
            var wipes = camera.Clear == CameraClear.All;
            if (wipes || camera.Target != target)
            {
                window.Batch.End();
                target = camera.Target;
                var size = camera.PixelSize;
                window.Batch.Begin(target, (int)size.X, (int)size.Y, wipes ? camera.Background : null);
            }
            var sharp = CollectionsMarshal.AsSpan(Entries);
            if (camera.IsCoarse)
                sharp = sharp[DrawCoarse(window, camera)..];
            Draw(sharp, camera.Mask, camera.View(window.Batch));
        }
        window.Batch.End();
    }

    /// <summary>
    /// Draws the game world at a lower resolution, and scales it up. Returns the number of entries that were drawn.
    /// </summary>
    private static int DrawCoarse(Window window, Camera camera)
    {
        var world = Entries.FindIndex(static entry => entry.Renderer.SortingLayer >= SortingLayers.OverWorld);
        if (world < 0)
            world = Entries.Count;

        Target.Resize(ref _coarse, (window.Width + 1) / 2, (window.Height + 1) / 2);
        window.Batch.Begin(_coarse, _coarse.Width, _coarse.Height, camera.Background);
        Draw(CollectionsMarshal.AsSpan(Entries)[..world], camera.Mask, camera.WorldView(window.Batch));
        window.Batch.End();
        window.Batch.Begin(null, window.Width, window.Height, null);
        new Brush(window.Batch, Matrix3x2.CreateScale(2), Paint.White).Picture(_coarse, new(0, 0, _coarse.Width, _coarse.Height), Brush.Whole);
        return world;
    }

    /// <summary>Draws everything that a camera sees to its render target.</summary>
    public static void Draw(Window window, Camera camera)
    {
        var size = camera.PixelSize;
        var background = camera.Clear == CameraClear.All ? camera.Background : Color.Clear;
        window.Batch.Begin(camera.Target, (int)size.X, (int)size.Y, background);
        Draw(CollectionsMarshal.AsSpan(Entries), camera.Mask, camera.View(window.Batch));
        window.Batch.End();
    }

    private static void Draw(ReadOnlySpan<Entry> entries, uint mask, in View view)
    {
        foreach (ref readonly var entry in entries)
        {
            if (!Sees(mask, view.Area, entry.Renderer))
                continue;
            try
            {
                entry.Renderer.Draw(view);
            }
            catch (Exception e)
            {
                Guard.Report(e, entry.Renderer);
            }
        }
    }

    private static bool Sees(uint mask, in Rect area, Renderer renderer) =>
        (mask & 1u << renderer.SceneNode.Layer) != 0 && renderer.Bounds.Meets(area);
}
