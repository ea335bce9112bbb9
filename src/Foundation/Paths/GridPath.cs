namespace Skirmish.Foundation;

/// <summary>
/// A waypoint of a path on the map's grid. A path is a linked list of these, from the first step to the destination. The receiver
/// of a path must return it to the pool with <c>UnlinkAndRecycleList</c>.
/// </summary>
public sealed class GridPath : LinkNode<GridPath>
{
    public ShortVec2 Pos;

    /// <summary>Adds a waypoint at the start of the path.</summary>
    public static void AddFirst(ref GridPath? path, int x, int y)
    {
        var waypoint = ObjectPool<GridPath>.DefaultAlloc();
        waypoint.Pos = new((short)x, (short)y);
        waypoint.AddToList(ref path);
    }
}
