namespace Skirmish.Engine;

internal static partial class DrawList
{
    /// <summary>Finds the topmost graphic at a position of the window, and the camera that shows it.</summary>
    public static (Graphic?, Camera?) FindAt(Vector2 pixel)
    {
        for (var i = Cameras.Count - 1; i >= 0; i--)
        {
            var camera = Cameras[i];
            if (!camera.IsOn || camera.Target)
                continue;
            var point = camera.ScreenToWorld(new(pixel, 0)).AsVector2();
            for (var j = Entries.Count - 1; j >= 0; j--)
            {
                if (Entries[j].Renderer is Canvas { IsOn: true } canvas && (camera.Mask & 1u << canvas.SceneNode.Layer) != 0
                    && canvas.FindAt(point) is { } found)
                    return (found, camera);
            }
        }
        return default;
    }
}
