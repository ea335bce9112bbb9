namespace Skirmish.Battle;

/// <summary>A path of cells on the map, identified by its id.</summary>
public class GridPathInfo
{
    // The largest number whose square does not overflow.
    private const long MaxSquareRoot = 3_037_000_499;

    public uint Id;
    public bool Loop;
    [MapPlace] public List<IntVec2> NodeList = [];

    /// <summary>The index of the node to which an entity at this position should move.</summary>
    public int GetProperIndex(Vector2d pos) => GetProperIndex(pos, out _);

    /// <param name="pos">The position of the entity.</param>
    /// <param name="dist">The squared distance to the center of that node's cell, without conversion to a fixed-point number.</param>
    public int GetProperIndex(Vector2d pos, out long dist)
    {
        dist = 0;
        if (NodeList.Count == 0)
            return 0;

        var index = 0;
        dist = long.MaxValue;
        for (var i = 0; i < NodeList.Count; i++)
        {
            if (DistanceTo(i, pos) >= dist)
                continue;

            index = i;
            dist = DistanceTo(i, pos);
        }

        // Between two nodes, use the farther one as soon as it is nearer than the nodes are to each other.
        for (var i = 0; i < NodeList.Count && (Loop || index + 1 < NodeList.Count); i++)
        {
            var next = (index + 1) % NodeList.Count;
            if (DistanceTo(next, pos) >= Center(index).FastDistance(Center(next)))
                break;

            index = next;
            dist = DistanceTo(next, pos);
        }

        return index;
    }

    /// <summary>The squared distance to the path. <c>long.MaxValue</c> if there are no nodes.</summary>
    public long GetMinDist2(Vector2d pos)
    {
        var best = long.MaxValue;
        if (NodeList.Count == 0)
            return best;

        if (!Loop)
            best = Math.Min(pos.SqrDistance(Center(0)), pos.SqrDistance(Center(NodeList.Count - 1)));

        for (var i = 1; i < NodeList.Count; i++)
            best = Math.Min(best, DistanceToLine(pos, Center(i - 1), Center(i)));

        return best;
    }

    private static long DistanceToLine(Vector2d pos, Vector2d a, Vector2d b)
    {
        var line = b - a;
        var cross = line.Cross(pos - a);

        // For positions that are too far away, the distance to the nearer end is precise enough.
        if (a != b && line.Dot(pos - a) >= 0 && line.Dot(b - pos) >= 0 && FixedMath.Abs(cross) <= MaxSquareRoot)
            return FixedMath.FixDiv(FixedMath.FixSquare(cross), line.SqrMagnitude());

        return Math.Min(pos.SqrDistance(a), pos.SqrDistance(b));
    }

    private Vector2d Center(int index) => NodeList[index].Center;
    private long DistanceTo(int index, Vector2d pos) => pos.FastDistance(Center(index));
}

/// <summary>Pairs a path with another id. Not used in battles.</summary>
public class MapGridPathInfo
{
    public uint Id;
    public GridPathInfo Path = new();
}
