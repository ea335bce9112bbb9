namespace Skirmish.Battle;

/// <summary>Finds a way over the cells by walking straight and tracing around what stands in the way.</summary>
public partial class DetourGridPathFinder
{
    public virtual void Initialize(int countX, int countY, MapGrid[] pathTable) => throw new NotSupportedException("DetourGridPathFinder.Initialize");

    /// <summary>
    /// The corners from the start to the end. Without a list of its own the caller gets one that the next search overwrites.
    /// </summary>
    public List<ShortVec2> FindPath(ShortVec2 startPos, ShortVec2 endPos, List<ShortVec2>? pathList) => throw new NotSupportedException("DetourGridPathFinder.FindPath");

    /// <summary>The last cell reached, and the direction that was blocked; zero when the end was reached.</summary>
    public ShortVec2 RayCast(int x1, int y1, int x2, int y2, out int stopDirX, out int stopDirY) => throw new NotSupportedException("DetourGridPathFinder.RayCast");
    public bool RayCastTest(int x1, int y1, int x2, int y2) => throw new NotSupportedException("DetourGridPathFinder.RayCastTest");
}
