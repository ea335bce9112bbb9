/*
 * Tracks which nodes the cameras see and draws the sorted entries for each camera. In a frame,
 * UpdateVisibility runs first and maintains VisibleNodes, which lasts from frame to frame.
 * Draw(window) then walks the cameras in order and starts a new batch pass where one clears or
 * changes the target. At half resolution, the world layers go through _halfResolution first, and
 * the remaining entries follow at full size. The overload for a single camera skips the visibility
 * update and takes the entries in their present order.
 */
using System.Runtime.InteropServices;

namespace Skirmish.Engine;

internal static partial class DrawList
{
    private static readonly List<SceneNode> VisibleNodes = [];
    private static Target? _halfResolution;

    // Copies the count, because handlers may show, hide or destroy objects. New objects are considered in the next frame.
    private static void UpdateVisibility()
    {
        foreach (var camera in Cameras)
        {
            var (mask, area, count) = (camera.Mask, camera.Area, Entries.Count);
            for (var i = 0; i < count; i++)
            {
                var renderer = Entries[i].Renderer;
                if (renderer.IsOn && IsVisible(mask, area, renderer) && renderer.SceneNode.MarkSeen(Clock.Frame))
                    VisibleNodes.Add(renderer.SceneNode);
            }
        }
        // Runs after all cameras, so that a node missed by one but seen by another stays. Going
        // backwards, RemoveAt only shifts nodes that were already checked.
        for (var i = VisibleNodes.Count - 1; i >= 0; i--)
        {
            if (VisibleNodes[i].HideIfUnseen(Clock.Frame))
                VisibleNodes.RemoveAt(i);
        }
    }

    private static void Draw(Window window)
    {
        Target? target = null;
        // Blackens the window even if no camera clears it, and gives the first End in the loop a
        // pass to close.
        window.Batch.Begin(null, window.Width, window.Height, Color.Black);
        foreach (var camera in Cameras)
        {
            var clears = camera.Clear == CameraClear.All;
            // A camera that does not clear everything and has the same target draws on into the
            // open pass, above the cameras before it.
            if (clears || camera.Target != target)
            {
                window.Batch.End();
                target = camera.Target;
                var size = camera.PixelSize;
                window.Batch.Begin(target, (int)size.X, (int)size.Y, clears ? camera.Background : null);
            }
            var remaining = CollectionsMarshal.AsSpan(Entries);
            if (camera.IsHalfResolution)
                remaining = remaining[DrawAtHalfResolution(window, camera)..];
            Draw(remaining, camera.Mask, camera.View(window.Batch));
        }
        window.Batch.End();
    }

    /// <summary>
    /// Draws the game world at a lower resolution, and scales it up. Returns the number of entries that were drawn.
    /// </summary>
    private static int DrawAtHalfResolution(Window window, Camera camera)
    {
        // The layer comes first in the sort key, so one index splits the list: layers up to 1
        // (BatchFront) are world, 2 (ForeGround) and higher are not.
        var worldCount = Entries.FindIndex(static entry => entry.Renderer.SortingLayer >= SortingLayers.OverWorld);
        if (worldCount < 0)
            worldCount = Entries.Count;

        // Rounds up so that the doubled picture covers odd sizes: 1601 pixels give 801, which
        // scale to 1602.
        Target.Resize(ref _halfResolution, (window.Width + 1) / 2, (window.Height + 1) / 2);
        window.Batch.Begin(_halfResolution, _halfResolution.Width, _halfResolution.Height, camera.Background);
        Draw(CollectionsMarshal.AsSpan(Entries)[..worldCount], camera.Mask, camera.WorldView(window.Batch));
        window.Batch.End();
        // This pass stays open, because the caller adds the remaining entries to it and ends it.
        window.Batch.Begin(null, window.Width, window.Height, null);
        var box = new Rect(0, 0, _halfResolution.Width, _halfResolution.Height);
        new Brush(window.Batch, Matrix3x2.CreateScale(2), Paint.White).Picture(_halfResolution, box, Brush.Whole);
        return worldCount;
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
            if (!IsVisible(mask, view.Area, entry.Renderer))
                continue;
            // A renderer that throws is reported, and the entries after it are still drawn.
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

    /// <summary>
    /// Both tests must pass. For layer 3, the mask must contain the value 8.
    /// </summary>
    private static bool IsVisible(uint mask, in Rect area, Renderer renderer) =>
        (mask & 1u << renderer.SceneNode.Layer) != 0 && renderer.Bounds.Meets(area);
}
