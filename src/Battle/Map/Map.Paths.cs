namespace Skirmish.Battle;

/// <content>Connections between neighbouring cells. Updates are queued and processed over several frames.</content>
public partial class Map
{
    private const int PathsPerFrame = 30;
    private const int LongQueueLength = 300;

    private readonly Queue<MapGrid> _dirtyPathGrids = new(128);

    /// <summary>Queues the cell, so that its connections are updated at the end of one of the next frames.</summary>
    public void AddDirtyPathGrid(MapGrid grid) => _dirtyPathGrids.Enqueue(grid);

    private void RefreshAllPaths()
    {
        foreach (var grid in Grids)
            grid.RefreshPathData();

        _dirtyPathGrids.Clear();
    }

    private void RefreshDirtyPaths()
    {
        var count = _dirtyPathGrids.Count;
        count = count >= LongQueueLength ? count / 10 : Math.Min(PathsPerFrame, count);
        for (var i = 0; i < count; i++)
            _dirtyPathGrids.Dequeue().RefreshPathData();
    }
}
