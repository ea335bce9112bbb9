namespace Skirmish.Client;

/// <summary>Creates the background of the minimap: the map's image file, or one drawn from its cells if there is none.</summary>
internal static class MiniMapPicture
{
    /// <param name="scale">Screen units per cell.</param>
    public static Texture Create(Map map, float scale, float cornerRadius)
    {
        var file = ResUtility.ReadAssestBytes($"respics/minimap/{map.Config.ResId}.bin");
        var decoded = file.Length > 0 ? Texture.Decode(file, $"The small map {map.Config.ResId}") : null;
        return decoded ? decoded : Draw(map, scale, cornerRadius);
    }

    private static Texture Draw(Map map, float scale, float cornerRadius)
    {
        var pixelsPerCell = 2 * (int)MathF.Ceiling(scale);
        var texture = new Texture(map.Config.Width * pixelsPerCell, map.Config.Height * pixelsPerCell);
        for (var x = 0; x < texture.Width; x++)
        {
            for (var y = 0; y < texture.Height; y++)
                texture.SetPixel(x, y, ColorOf(map.GetGrid(x / pixelsPerCell, y / pixelsPerCell)));
        }
        CutCorners(texture, (int)(cornerRadius * pixelsPerCell / scale));
        texture.Apply();
        return texture;
    }

    private static Color ColorOf(MapGrid cell)
    {
        if (cell.Terrain is { } terrain)
            return terrain.Def.Color;

        var config = GameConfig.Instance;
        return (cell.Mask & PhysicsLayer.Hole) != 0
            ? config.TerrainDefaultColors.ElementAtOrDefault((int)TerrainType.Hole)
            : config.MiniMapDefaultColor;
    }

    private static void CutCorners(Texture texture, int radius)
    {
        for (var x = 0; x < radius; x++)
        {
            for (var y = 0; y < radius; y++)
            {
                if (x * x + y * y <= radius * radius)
                    continue;

                var (left, right) = (radius - 1 - x, texture.Width - radius + x);
                var (bottom, top) = (radius - 1 - y, texture.Height - radius + y);
                texture.SetPixel(left, bottom, default);
                texture.SetPixel(right, bottom, default);
                texture.SetPixel(left, top, default);
                texture.SetPixel(right, top, default);
            }
        }
    }
}
