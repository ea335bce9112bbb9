namespace Skirmish.Battle;

/// <summary>
/// A map as authors draw it: a sign for each cell, the top row first. The legend says what each sign stands for.
/// </summary>
public class MapPicture
{
    public MapSign[] Legend = [];
    public string[] Rows = [];

    /// <summary>The rows are the upper half; the lower half is the same, turned by half a circle.</summary>
    public bool HalfTurn;

    /// <summary>The surface of the cells beyond the edges, 0 for none.</summary>
    [ResId(typeof(SurfaceDefine))] public uint Around;

    /// <summary>Gives the map its size, its surfaces and its terrain.</summary>
    public void Apply(MapConfig map)
    {
        var rows = HalfTurn ? [.. Rows, .. Rows.Reverse().Select(row => new string([.. row.Reverse()]))] : Rows;
        map.Height = rows.Length;
        map.Width = rows.Max(row => row.Length);
        map.GridCfgs = new GridConfig[(map.ExtL + map.Width + map.ExtR) * (map.ExtB + map.Height + map.ExtT)];
        Array.Fill(map.GridCfgs, new GridConfig { SId = Around });

        var terrains = new List<TerrainConfig>();
        for (var y = 0; y < map.Height; y++)
        {
            var row = rows[map.Height - 1 - y];
            for (var x = 0; x < map.Width; x++)
            {
                var sign = Array.Find(Legend, sign => sign.Sign == row[x..(x + 1)])
                    ?? throw new InvalidDataException($"The legend has no sign \"{row[x]}\"");
                map.GridCfgs[map.ExtL + x + (map.ExtB + y) * (map.ExtL + map.Width + map.ExtR)].SId = sign.Surface;
                if (sign.Terrain != 0)
                    terrains.Add(new TerrainConfig { X = x, Y = y, Id = sign.Terrain });
            }
        }

        map.TerrainCfgs = [.. map.TerrainCfgs, .. terrains];
    }
}

public class MapSign
{
    public string Sign = "";
    [ResId(typeof(SurfaceDefine))] public uint Surface;
    [ResId(typeof(TerrainDefine))] public uint Terrain;
}
