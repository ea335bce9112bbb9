namespace Skirmish.Battle;

/// <summary>
/// A map that is drawn with one character per cell, starting with the top row. The legend defines the characters. A terrain needs its
/// character on every cell that it covers.
/// </summary>
public class MapPicture : ICheckedRecord
{
    // Upper limit for the random variant of a surface. Surfaces with fewer variants repeat them.
    private const int MaxVariants = 60;

    public MapSign[] Legend = [];
    public string[] Rows = [];

    /// <summary>If true, the rows are the upper half of the map. The lower half is the same, rotated by 180 degrees.</summary>
    public bool HalfTurn;

    /// <summary>A row between the two halves, for maps with an odd height.</summary>
    public string Middle = "";

    /// <summary>The surface of the cells around the map. 0 for none.</summary>
    [ResId(typeof(SurfaceDefine))] public uint Around;

    public IEnumerable<string> FindProblems()
    {
        if (Rows.Length == 0 || Array.Exists(Rows, row => row.Length != Rows[0].Length))
            yield return "a picture needs rows of equal length";
        else if (Middle != "" && (!HalfTurn || Middle.Length != Rows[0].Length || ReverseRow(Middle) != Middle))
            yield return "the middle row needs HalfTurn, the length of the other rows, and the same characters in reverse order";
        // Report the last one, because it is in the upper half, which the author has drawn.
        else if (FindTerrains(GetRowsFromBottom()).LastOrDefault(terrain => !terrain.IsComplete) is { Config: { } broken })
            yield return $"the terrain {broken.Id} at {broken.X}, {broken.Y} needs its character on all of its cells, without overlaps";

        foreach (var sign in Rows.Append(Middle).SelectMany(row => row).Distinct().Where(sign => FindSign(sign) == null))
            yield return $"the legend has no '{sign}'";
    }

    /// <summary>Sets the size and the surfaces of the map, and adds the terrain.</summary>
    public void Apply(MapConfig map)
    {
        var rows = GetRowsFromBottom();
        map.Width = rows[0].Length;
        map.Height = rows.Length;
        var random = new FastRandom();
        map.GridCfgs = new GridConfig[map.GridCfgCnt];
        for (var i = 0; i < map.GridCfgs.Length; i++)
            map.GridCfgs[i] = new() { SId = Around, SIndex = random.NextInt(MaxVariants) };

        for (var y = 0; y < map.Height; y++)
        {
            for (var x = 0; x < map.Width; x++)
                map.GridCfgs[map.GetGridCfgIndex(x, y)].SId = FindSign(rows[y][x])!.Surface;
        }

        map.TerrainCfgs = [.. map.TerrainCfgs, .. FindTerrains(rows).Select(terrain => terrain.Config)];
    }

    /// <summary>
    /// Searches upwards and to the right. The next cell that is not covered yet is the corner of the next terrain. The result is therefore
    /// unambiguous, also for the rotated half.
    /// </summary>
    private IEnumerable<(TerrainConfig Config, bool IsComplete)> FindTerrains(string[] rows)
    {
        var isCovered = new bool[rows[0].Length, rows.Length];
        for (var y = 0; y < rows.Length; y++)
        {
            for (var x = 0; x < rows[y].Length; x++)
            {
                if (isCovered[x, y] || FindSign(rows[y][x]) is not { Terrain: not 0 and var id })
                    continue;

                var isComplete = Cover(rows, isCovered, x, y, ResMetaManager<TerrainDefine>.Instance.GetRes(id));
                yield return (new() { X = x, Y = y, Id = id }, isComplete);
            }
        }
    }

    /// <summary>Returns false if the terrain does not have its character on all of its cells.</summary>
    private static bool Cover(string[] rows, bool[,] isCovered, int left, int bottom, TerrainDefine? terrain)
    {
        var isComplete = true;
        for (var y = bottom; y < bottom + (terrain?.GridY ?? 1); y++)
        {
            for (var x = left; x < left + (terrain?.GridX ?? 1); x++)
            {
                var isFree = y < rows.Length && x < rows[y].Length && rows[y][x] == rows[bottom][left] && !isCovered[x, y];
                if (isFree)
                    isCovered[x, y] = true;
                isComplete &= isFree;
            }
        }
        return isComplete;
    }

    /// <summary>All rows of the map, starting with the bottom row, like the cells.</summary>
    private string[] GetRowsFromBottom()
    {
        string[] middle = Middle == "" ? [] : [Middle];
        return HalfTurn ? [.. Rows.Select(ReverseRow), .. middle, .. Rows.Reverse()] : [.. Rows.Reverse()];
    }

    private static string ReverseRow(string row) => new([.. row.Reverse()]);

    private MapSign? FindSign(char sign) => Array.Find(Legend, entry => entry.Sign == sign.ToString());
}

/// <summary>The surface and the terrain of the cells with a character. 0 for none.</summary>
public class MapSign
{
    public string Sign = "";
    [ResId(typeof(SurfaceDefine))] public uint Surface;
    [ResId(typeof(TerrainDefine))] public uint Terrain;
}
