/*
 * Tracks which entities stand in one map cell and runs the enter, stay and exit functions on them.
 * Each frame, RefreshCollsiion marks the matching entities of the cell in _entityList, and Step
 * then advances each entry and runs what is due. Stay functions follow on a timer based on the
 * area's age. Disabling the area counts as an exit for everything still listed.
 */
namespace Skirmish.Battle;

/// <summary>An area of a single map cell.</summary>
[ResMeta(typeof(ResGridArea))]
public sealed class ComGridArea : ComFunctionArea<ResGridArea>
{
    // Functions run from the newest entry to the oldest.
    private readonly List<GridEntityNode> _entityList = [];

    public CampTypeMask CampFilter => Meta.CampFilter;
    public UnitTypeFlag TargetFilter => Meta.TargetFilter;

    public override void UpdateFrame()
    {
        // Refreshing first keeps entities that have just left out of the stay run. One that has
        // just entered can get its enter and stay functions in the same frame, because the
        // interval does not start at its entry.
        RefreshCollsiion();
        if (Meta.StayFunc is not [] && HasIntervalEnded(AgeMs))
            RunStay();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        // Snaps the area to the centre of the cell that contains the creation position.
        Entity.Transform2D.Pos = FixedMathUtility.ToIntVec2(createInfo.Pos).Center;
    }

    protected override void OnDisable()
    {
        // The exit functions need the entries intact, so recycling waits until all have run. The
        // target is null if the handle no longer has an entity.
        for (var i = _entityList.Count - 1; i >= 0; i--)
            Exec(Meta.ExitFunc, _entityList[i].Entity.Value);

        foreach (var node in _entityList)
            ObjectPool<GridEntityNode>.DefaultRecycle(node);

        _entityList.Clear();
    }

    private void RefreshCollsiion()
    {
        var cell = CellOf(Entity);
        for (var node = Entity.GameContext.CollisionMgr.GetGridNode(cell.x, cell.y); node != null; node = node.Next)
        {
            if (node.Collider.UserData is Entity entity && IsInside(node.Collider, entity, cell))
                GetNode(entity).Status.SetCollid();
        }

        // The functions may disable the area, which clears the list.
        for (var i = _entityList.Count - 1; i >= 0; i = Math.Min(i, _entityList.Count) - 1)
            Step(i);
    }

    /// <summary>Runs the enter or exit function if it is due. An entity exits when no collision was found since the last call.</summary>
    private void Step(int idx)
    {
        // The status is read before it is advanced, so the checks below use this frame's result.
        var node = _entityList[idx];
        var (entity, status) = (node.Entity.Value, node.Status.Status);
        node.Status.Step();
        if (status == CollisionStatus.Enter)
            Exec(Meta.EnterFunc, entity);

        if (status != CollisionStatus.Exit)
            return;

        // The entry is removed before the exit function runs. If that function disables the area,
        // OnDisable would otherwise run the exit for this entity a second time.
        _entityList.RemoveAt(idx);
        ObjectPool<GridEntityNode>.DefaultRecycle(node);
        Exec(Meta.ExitFunc, entity);
    }

    private GridEntityNode GetNode(Entity entity)
    {
        // An entity with several colliders in the cell shares one entry. Entries whose entity is
        // gone match nothing, stay unmarked and leave through Step.
        foreach (var existing in _entityList)
        {
            if (existing.Entity.Value == entity)
                return existing;
        }

        var node = ObjectPool<GridEntityNode>.DefaultAlloc();
        (node.Entity, node.Status) = (entity, default);
        _entityList.Add(node);
        return node;
    }

    /// <summary>
    /// The entity's own position must lie in the cell; a collider that merely reaches into it is
    /// not enough.
    /// </summary>
    private bool IsInside(SimCollider collider, Entity entity, IntVec2 cell) =>
        PhysicsUtility.Check((PhysicsLayer)collider.Mask, Meta.Mask)
        && entity.Enabled
        && !entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && CellOf(entity) == cell
        && GameCommon.Check(CampFilter, Entity, entity)
        && GameCommon.Check(TargetFilter, entity);

    /// <summary>True at most once per frame, even if several intervals ended in it.</summary>
    private bool HasIntervalEnded(int age) =>
        age > 0 && Meta.StayFuncIntervalMs > 0 && FrameSynchr.HasTicked(age, Meta.StayFuncIntervalMs);

    private void RunStay()
    {
        // The step copes with a list that shrinks during a call. If a function clears it at i = 2,
        // Min(2, 0) - 1 gives -1 and the loop ends; with the list unchanged, i becomes 1.
        for (var i = _entityList.Count - 1; i >= 0; i = Math.Min(i, _entityList.Count) - 1)
        {
            if (_entityList[i].Entity.Value is { } entity)
                Exec(Meta.StayFunc, entity);
        }
    }

    /// <summary>
    /// The cast drops the fraction, so a position of (2.7, 5.1) lies in cell (2, 5).
    /// </summary>
    private static IntVec2 CellOf(Entity entity) =>
        new((int)(entity.Transform2D.Pos.x / FixedMath.One), (int)(entity.Transform2D.Pos.y / FixedMath.One));

    private sealed class GridEntityNode
    {
        public PoolObjectHandle<Entity> Entity;
        public CollisionStatusWrapper Status;
    }
}
