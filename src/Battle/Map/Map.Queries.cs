namespace Skirmish.Battle;

/// <content>Finding places. A filter gets a cell; the random forms draw x before y.</content>
public partial class Map
{
    public Vector2d GetCenterPos() => Size / 2;
    public Vector2d GetRandomPos() => throw new NotSupportedException("Map.GetRandomPos");
    public Vector2d GetRandomPosOnGround(Func<int, int, bool>? filter) => throw new NotSupportedException("Map.GetRandomPosOnGround");
    public Vector2d GetRandomPosOnGroundNoDanger() => throw new NotSupportedException("Map.GetRandomPosOnGroundNoDanger");
    public Vector2d GetRandomPosOnNoneTerrain(Func<int, int, bool>? filter) => throw new NotSupportedException("Map.GetRandomPosOnNoneTerrain");

    /// <summary>The Stable forms choose evenly among all cells that fit.</summary>
    public Vector2d GetRandomPosOnGroundStable(Func<int, int, bool>? filter) => throw new NotSupportedException("Map.GetRandomPosOnGroundStable");
    public Vector2d GetRandomPosOnNormalGroundStable(Func<int, int, bool>? filter) => throw new NotSupportedException("Map.GetRandomPosOnNormalGroundStable");

    public bool FindNearestPos(Vector2d pos, Func<int, int, bool> checker, out Vector2d destPos, int maxCircle) => throw new NotSupportedException("Map.FindNearestPos");
    public Vector2d FindNearestPos(Vector2d pos, Func<int, int, bool> checker, long radius) => throw new NotSupportedException("Map.FindNearestPos");

    /// <summary>The position pulled back into the map along the direction.</summary>
    public Vector2d CastPos(Vector2d dir, Vector2d pos, long raidus) => throw new NotSupportedException("Map.CastPos");
    public ShortVec2 CastPos(ShortVec2 pos) => throw new NotSupportedException("Map.CastPos");
    public ShortVec2 GetNextConor(ShortVec2 start, ShortVec2 end) => throw new NotSupportedException("Map.GetNextConor");
}
