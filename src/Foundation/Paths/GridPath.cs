namespace Skirmish.Foundation;

/// <summary>
/// One waypoint of a path over the map's cells: every path is a list of these, from the first step to the goal. Whoever
/// receives the list owns it and gives it back with <c>UnlinkAndRecycleList</c>.
/// </summary>
public sealed class GridPath : LinkNode<GridPath>
{
    public ShortVec2 Pos;

    /// <summary>Puts a waypoint from the pool before the path.</summary>
    public static void AddFirst(ref GridPath? path, int x, int y)
    {
        var waypoint = ObjectPool<GridPath>.DefaultAlloc();
        waypoint.Pos = new((short)x, (short)y);
        waypoint.AddToList(ref path);
    }
}
