namespace Skirmish.Battle;

/// <summary>
/// A map as authors draw it: a sign for each cell, the top row first. The legend says what each sign stands for.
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

        foreach (var sign in Rows.Append(Middle).SelectMany(row => row).Distinct().Where(sign => GetMeaning(sign) == null))
            yield return $"the legend has no '{sign}'";
    }

    /// <summary>Gives the map its size and its surfaces, and adds the terrain.</summary>
    public void Apply(MapConfig map)
    {
        var rows = HalfTurn ? TurnHalf() : Rows;
        map.Width = rows[0].Length;
        map.Height = rows.Length;
        var look = new FastRandom();
        map.GridCfgs = new GridConfig[map.GridCfgCnt];
        for (var i = 0; i < map.GridCfgs.Length; i++)
            map.GridCfgs[i] = new() { SId = Around, SIndex = look.NextInt(Looks) };

        var terrains = map.TerrainCfgs.ToList();
        for (var y = 0; y < map.Height; y++)
        {
            for (var x = 0; x < map.Width; x++)
            {
                var meaning = GetMeaning(rows[map.Height - 1 - y][x])!;
                map.GridCfgs[map.GetGridCfgIndex(x, y)].SId = meaning.Surface;
                if (meaning.Terrain != 0)
                    terrains.Add(new TerrainConfig { X = x, Y = y, Id = meaning.Terrain });
            }
        }

        map.TerrainCfgs = [.. terrains];
    }

    private string[] TurnHalf()
    {
        string[] middle = Middle == "" ? [] : [Middle];
        return [.. Rows, .. middle, .. Rows.Reverse().Select(Turn)];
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
