namespace Skirmish.Battle;

/// <summary>A path over the cells of the map, found by its id.</summary>
public class GridPathInfo
{
    public uint Id;
    public bool Loop;
    [MapPlace] public List<IntVec2> NodeList = [];

    /// <summary>The node that a follower at the position should head for.</summary>
    public int GetProperIndex(Vector2d pos) => GetProperIndex(pos, out _);

    /// <param name="pos">Where the follower stands.</param>
    /// <param name="dist">The raw squared distance to the middle of that node's cell.</param>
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

        // Who stands between two nodes heads for the farther one once it is nearer than the nodes are to each other.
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

    /// <summary>The squared distance to the path, the largest number without nodes.</summary>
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
        if (a != b && line.Dot(pos - a) >= 0 && line.Dot(b - pos) >= 0)
            return FixedMath.FixDiv(FixedMath.FixSquare(line.Cross(pos - a)), line.SqrMagnitude());

        return Math.Min(pos.SqrDistance(a), pos.SqrDistance(b));
    }

    private Vector2d Center(int index) => NodeList[index].Center;
    private long DistanceTo(int index, Vector2d pos) => pos.FastDistance(Center(index));
}

/// <summary>A path under an id of its own.</summary>
public class MapGridPathInfo
{
    public uint Id;
    public GridPathInfo Path = new();
}
