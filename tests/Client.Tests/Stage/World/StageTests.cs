namespace Skirmish.Client.Tests;

public class StageTests : SceneTest
{
    [Fact]
    public void Height_moves_an_object_up_without_changing_its_sort_order()
    {
        var pos = SceneUtility.LogicToScenePos(new Vector3(3, 7, 2));

        Assert.Equal(new Vector3(3, 9, 0.007f), pos);
        var logicPos = SceneUtility.SceneToLogicPos(pos);
        Assert.Equal((3, 7, 2), (logicPos.X, MathF.Round(logicPos.Y, 3), MathF.Round(logicPos.Z, 3)));
    }

    [Fact]
    public void Only_cells_near_the_view_are_active_and_positions_off_the_map_use_its_edge()
    {
        var areas = new SceneNode("Areas").Add<AreaDivision>();
        areas.Init(95, 60, 10);
        var watcher = new Watcher();
        areas.GetCell(new Vector2(94, 5)).AddMonitor(watcher);

        areas.Refresh(new(12, 3), new(28, 17), 5);

        bool IsOn(float x, float y) => areas.GetCell(new Vector2(x, y)).IsActive;
        Assert.Equal((true, true, false, false), (IsOn(5, 5), IsOn(35, 25), IsOn(45, 5), IsOn(5, 35)));
        Assert.Equal([false], watcher.States);
        Assert.Equal(new AreaDivision.CellKey(9, 0), areas.GetKey(new(200, -30)));
    }

    [Fact]
    public void A_monitor_is_notified_only_by_its_current_cell()
    {
        var areas = new SceneNode("Areas").Add<AreaDivision>();
        areas.Init(20, 10, 10);
        var (left, right, walker) = (areas.GetCell(new Vector2(5, 5)), areas.GetCell(new Vector2(15, 5)), new Watcher());
        foreach (var cell in (AreaDivision.CellInfo[])[left, right, left])
        {
            cell.AddMonitor(new Watcher());
            cell.AddMonitor(walker);
        }
        right.IsActive = left.IsActive = false;
        Assert.Equal([false], walker.States);
    }

    [Fact]
    public void An_exception_in_one_view_does_not_affect_the_others()
    {
        var shown = 0;
        var last = new Updator(() => shown++);
        var broken = new Updator(() => throw new InvalidOperationException("The paint is wet."));
        GameStuff.AddPresentationUpdator(last);
        GameStuff.AddPresentationUpdator(broken);

        GameStuff.UpdatePresentation();

        GameStuff.RemovePresentationUpdator(broken);
        GameStuff.RemovePresentationUpdator(last);
        Assert.Equal(1, shown);
        Assert.Single(Troubles.Take());
    }

    [Fact]
    public void Removing_a_view_during_the_update_does_not_skip_others()
    {
        var calls = new List<string>();
        var last = new Updator(() => calls.Add("last"));
        var leaving = new Updator(() => calls.Add("leaving"));
        leaving.Done = () => GameStuff.RemovePresentationUpdator(leaving);
        GameStuff.AddPresentationUpdator(last);
        GameStuff.AddPresentationUpdator(leaving);

        GameStuff.UpdatePresentation();
        GameStuff.UpdatePresentation();

        GameStuff.RemovePresentationUpdator(last);
        Assert.Equal(["leaving", "last", "last"], calls);
    }

    /// <summary>
    /// The request with the highest priority controls the camera, and the first one if several are equal. The view is limited to the map.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 20)]
    [InlineData(0, 1, 30)]
    public void The_camera_follows_the_request_with_the_highest_priority(int first, int second, float expected)
    {
        Display.Size = new(960, 540);
        var camera = ResourceManagerExt.LoadAndInstantiate<BattleCamera>("AbRes/Camera/BattleCamera")!;
        camera.BoundRect = new(0, 0, 60, 40);
        camera.AddLockTarget(new Target(first, new(20, 0, 0)));
        camera.AddLockTarget(new Target(second, new(30, 0, 0)));

        camera.Refresh(true);

        var pos = camera.SceneNode.LocalPosition;
        Assert.Equal((expected, camera.CurHalfExt.Y), (pos.X, pos.Y));
    }

    private sealed class Watcher : AreaDivision.ICellStateMonitor
    {
        public readonly List<bool> States = [];
        public AreaDivision.CellInfo? Cell { get; set; }
        public AreaDivision.ICellStateMonitor? Next { get; set; }
        public AreaDivision.ICellStateMonitor? Prev { get; set; }
        public void OnCellStateChange(bool state) => States.Add(state);
    }

    private sealed class Updator(Action update) : IPresentationUpdator
    {
        public Action? Done;
        public IPresentationUpdator? Prev { get; set; }
        public IPresentationUpdator? Next { get; set; }

        public void UpdatePresentation()
        {
            update();
            Done?.Invoke();
        }
    }

    private sealed record Target(int CameraLockPriority, Vector3 Pos) : ICameraLock
    {
        public CameraLockInfo CameraLockInfo => new(0, null, Pos, default);
    }
}
