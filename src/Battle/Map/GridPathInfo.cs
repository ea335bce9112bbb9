namespace Skirmish.Battle;

/// <summary>A path over the cells of the map, found by its id.</summary>
public partial class GridPathInfo
{
    public uint Id;
    public bool Loop;
    public List<IntVec2> NodeList = [];

    /// <summary>The node that a follower at the position should head for.</summary>
    public int GetProperIndex(Vector2d pos) => GetProperIndex(pos, out _);

    /// <param name="pos">Where the follower stands.</param>
    /// <param name="dist">The raw squared distance to the middle of that node's cell.</param>
    public int GetProperIndex(Vector2d pos, out long dist) => throw new NotSupportedException("GridPathInfo.GetProperIndex");

    /// <summary>The squared distance to the path, the largest number without nodes.</summary>
    public long GetMinDist2(Vector2d pos) => throw new NotSupportedException("GridPathInfo.GetMinDist2");
}
