namespace Skirmish.Battle;

/// <summary>
/// A map as authors draw it: a sign for each cell, the top row first. The legend says what each sign stands for. Terrain has its
/// sign on every cell that it covers.
/// </summary>
public class MapPicture : ICheckedRecord
{
    // Enough for any surface: each has a few looks, which follow one another again and again.
    private const int Looks = 60;

    public MapSign[] Legend = [];
    public string[] Rows = [];

    /// <summary>The rows are the upper half; the lower half is the same, turned by half a circle.</summary>
    public bool HalfTurn;

    /// <summary>The row between two such halves: with it the middle of the map is the middle of a cell.</summary>
    public string Middle = "";

    /// <summary>The surface of the cells beyond the edges, 0 for none.</summary>
    [ResId(typeof(SurfaceDefine))] public uint Around;

    public IEnumerable<string> FindProblems()
    {
        if (Rows.Length == 0 || Array.Exists(Rows, row => row.Length != Rows[0].Length))
            yield return "a picture has rows, all of one length";
        else if (Middle != "" && (!HalfTurn || Middle.Length != Rows[0].Length || Turn(Middle) != Middle))
            yield return "the middle row lies between halves, is as long as the others and reads the same from both ends";
        // The last one: of two halves, the upper one is drawn.
        else if (FindTerrains(RowsUpward()).LastOrDefault(terrain => !terrain.IsWhole) is { Config: { } torn })
            yield return $"the terrain {torn.Id} at {torn.X}, {torn.Y} needs its sign on all cells that it covers, and each for itself";

        foreach (var sign in Rows.Append(Middle).SelectMany(row => row).Distinct().Where(sign => GetMeaning(sign) == null))
            yield return $"the legend has no '{sign}'";
    }

    /// <summary>Gives the map its size and its surfaces, and adds the terrain.</summary>
    public void Apply(MapConfig map)
    {
        var rows = RowsUpward();
        map.Width = rows[0].Length;
        map.Height = rows.Length;
        var look = new FastRandom();
        map.GridCfgs = new GridConfig[map.GridCfgCnt];
        for (var i = 0; i < map.GridCfgs.Length; i++)
            map.GridCfgs[i] = new() { SId = Around, SIndex = look.NextInt(Looks) };

        for (var y = 0; y < map.Height; y++)
        {
            for (var x = 0; x < map.Width; x++)
                map.GridCfgs[map.GetGridCfgIndex(x, y)].SId = GetMeaning(rows[y][x])!.Surface;
        }

        map.TerrainCfgs = [.. map.TerrainCfgs, .. FindTerrains(rows).Select(terrain => terrain.Config)];
    }

    /// <summary>
    /// Upward and to the right, the next cell that nothing covers yet is the corner of the next terrain. So there is one way only
    /// to take a picture apart, and it is the same for a turned one.
    /// </summary>
    private IEnumerable<(TerrainConfig Config, bool IsWhole)> FindTerrains(string[] rows)
    {
        var isCovered = new bool[rows[0].Length, rows.Length];
        for (var y = 0; y < rows.Length; y++)
        {
            for (var x = 0; x < rows[y].Length; x++)
            {
                if (!isCovered[x, y] && GetMeaning(rows[y][x]) is { Terrain: not 0 and var id })
                    yield return (new() { X = x, Y = y, Id = id }, Cover(rows, isCovered, x, y, ResMetaManager<TerrainDefine>.Instance.GetRes(id)));
            }
        }
    }

    /// <summary>False when some of its cells belong to something else.</summary>
    private static bool Cover(string[] rows, bool[,] isCovered, int left, int bottom, TerrainDefine? terrain)
    {
        var isWhole = true;
        for (var y = bottom; y < bottom + (terrain?.GridY ?? 1); y++)
        {
            for (var x = left; x < left + (terrain?.GridX ?? 1); x++)
            {
                var isFree = y < rows.Length && x < rows[y].Length && rows[y][x] == rows[bottom][left] && !isCovered[x, y];
                if (isFree)
                    isCovered[x, y] = true;
                isWhole &= isFree;
            }
        }
        return isWhole;
    }

    /// <summary>The whole map, the bottom row first as its cells are counted.</summary>
    private string[] RowsUpward()
    {
        string[] middle = Middle == "" ? [] : [Middle];
        return HalfTurn ? [.. Rows.Select(Turn), .. middle, .. Rows.Reverse()] : [.. Rows.Reverse()];
    }

    private static string Turn(string row) => new([.. row.Reverse()]);

    private MapSign? GetMeaning(char sign) => Array.Find(Legend, meaning => meaning.Sign == sign.ToString());
}

/// <summary>What lies on the cells with a sign; 0 is nothing.</summary>
public class MapSign
{
    public string Sign = "";
    [ResId(typeof(SurfaceDefine))] public uint Surface;
    [ResId(typeof(TerrainDefine))] public uint Terrain;
}
