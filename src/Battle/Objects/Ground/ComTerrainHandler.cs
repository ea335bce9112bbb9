/*
 * Each frame, looks for special ground under the entity, then either applies the terrain of a cell
 * with normal ground or moves the entity back to where it may stand. UpdateFrame stores the
 * special ground in _specialGround, and ComputePos works with that result from the last update.
 * For entities that avoid holes, special ground also changes the hole layer of the collision
 * target mask until they leave it or the component is disabled. ProcessDrop stands apart from the
 * update and starts the function sequence for a fall.
 */
namespace Skirmish.Battle;

/// <summary>Applies the terrain to its entity: bushes hide it, conveyor belts move it, holes and walls block it.</summary>
[ResMeta(typeof(ResMetaTerrainHandler))]
[RequireCom(typeof(ComPhysics2D))]
public class ComTerrainHandler : ComBase<ResMetaTerrainHandler>, IFrameUpdator
{
    // After a teleport, the collision contacts still belong to the old position for this many frames.
    private const int FramesAfterWarp = 2;

    /// <summary>
    /// True while the hole layer of the target mask is modified. It keeps ModifyTargetMask and
    /// RevertTargetMask paired.
    /// </summary>
    private bool _isOnSpecialGround;
    private PoolObjectHandle<SimCollider> _specialGround;

    /// <summary>The special ground under the entity, such as a platform, which carries it over holes.</summary>
    public SimCollider? CurrentGround => _specialGround.Value;

    private Map Map => Entity.GameContext.Map;
    private ComPhysics2D Physics => Entity.Physics2D!;
    private int FramesSinceWarp => FrameSynchr.CurrentFrame - Entity.Transform2D.LastWarpFrame;

    /// <summary>
    /// Makes the entity fall if it is over a hole. Called at the end of forced movements. Does nothing while another movement still
    /// carries the entity over holes.
    /// </summary>
    /// <param name="checkDepth">The entity only falls if <see cref="ComPhysics2D.GetCategoryCount"/> for holes is at least this.</param>
    public void ProcessDrop(Entity? causer, int checkDepth)
    {
        // Example: with a checkDepth of 0, a count of -1 prevents the fall and a count of 0 allows
        // it.
        if (Meta.HoleDrop != HoleHandleStrategy.Damage || Entity.Unit == null || Physics.GetCategoryCount(PhysicsLayer.Hole) < checkDepth
            || !PhysicsUtility.Check(Entity.Transform2D.TerrainMask, PhysicsLayer.Hole))
        {
            return;
        }

        // Slot 0 holds the falling entity and slot 1 the causer, which may be null.
        var param = FsParam.Alloc();
        param.SetEntity(0, Entity);
        param.SetEntity(1, causer);
        Entity.GameContext.FuncSeqMgr.ExecFunctionSeq(GameConfig.Instance.DropHoleFuncSeqResId, param, Entity.SkinId);
    }

    /// <summary>Returns the nearest position at which the terrain lets the entity stand, without moving it.</summary>
    public Vector2d ComputePos(Vector2d pos)
    {
        // Covers frames 0 to 2 after a teleport, while UpdateFrame corrects the position again
        // from frame 2 on.
        if (!Physics.IsColliderEnable || FramesSinceWarp <= FramesAfterWarp)
            return pos;

        // A position outside the map is judged by the nearest cell at its border.
        var cell = FixedMathUtility.ToIntVec2(pos);
        var grid = Map.GetGrid(Math.Clamp(cell.x, 0, Map.Width - 1), Math.Clamp(cell.y, 0, Map.Height - 1));
        if (grid.HasNormalGround)
            return pos;

        var targets = (PhysicsLayer)Physics.MainCollider.TargetMask;
        // With Damage, the entity may enter holes, so the position is not corrected.
        if (PhysicsUtility.Check(targets & grid.Mask, PhysicsLayer.Hole) && Meta.Hole == HoleHandleStrategy.Damage)
            return pos;

        // On special ground, the position is kept inside its shape, unless the hole count is
        // negative. The cell tests below would reject a platform over a hole.
        if (CurrentGround is { } ground)
        {
            if (Physics.GetCategoryCount(PhysicsLayer.Hole) >= 0)
                ground.Shape!.KeepPointInShape(ref pos, 1);

            return pos;
        }

        // Without a test, nothing in this cell stops the entity, and the position stands.
        return GetPredictionTest(targets, grid) is { } test ? Map.FindNearestPos(pos, test, Physics.Radius) : pos;
    }

    public void UpdateFrame()
    {
        var collider = Physics.MainCollider;
        if (!collider.IsEnable)
            return;

        // Read the mask before SetOnSpecialGround changes it.
        var obstacles = (PhysicsLayer)collider.TargetCMask;
        // The nearest ground is returned even if the entity is not on it; isOnGround tells the two
        // cases apart.
        var ground = FindSpecialGround(collider, out var isOnGround);
        SetOnSpecialGround(isOnGround && Meta.Hole == HoleHandleStrategy.Avoid);
        // Only kept while the entity is on it. KeepOnGround below gets the unfiltered ground, so
        // that an entity that has just stepped off can be moved back.
        _specialGround = isOnGround ? ground : null;

        if (Entity.Transform2D.Grid is { HasNormalGround: true } grid)
            ApplyTerrain(grid);
        else if (FramesSinceWarp >= FramesAfterWarp)
            KeepOnGround(ground, obstacles);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.TerrainHandler = this;
        _isOnSpecialGround = false;
        _specialGround = default;
    }

    protected override void OnUninitialize() => Entity.TerrainHandler = null;

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.TerrainHandle);
    /// <summary>
    /// Without this, the changed hole mask would outlast the updates that normally revert it.
    /// </summary>
    protected override void OnDisable() => SetOnSpecialGround(false);

    /// <summary>Returns the special ground that is nearest to a point ahead of the entity.</summary>
    private SimCollider? FindSpecialGround(SimCollider collider, out bool isOnGround)
    {
        isOnGround = false;
        var transform = Entity.Transform2D;
        // An entity in the air or just teleported is not on any ground.
        if (transform.HeightPos > 0 || FramesSinceWarp < FramesAfterWarp)
            return null;

        var radius = collider.Shape!.BoundRaidus;
        // The probe lies half a radius ahead, so that between two platforms at equal distance the
        // one that the entity faces wins.
        var probe = transform.Pos + transform.Direction.FixMul(radius / 2);
        SimCollider? nearest = null;
        var best = long.MaxValue;
        foreach (var other in collider.GetContactColliders())
        {
            if (!PhysicsUtility.Check((PhysicsLayer)other.Mask, PhysicsLayer.Ground) || other.Pos.FastDistance(probe) >= best)
                continue;

            nearest = other;
            best = other.Pos.FastDistance(probe);
        }

        // The probe only selects the ground. Whether the entity is on it is tested at its real
        // position with its full radius.
        isOnGround = nearest != null && nearest.Shape!.CircleTest(transform.Pos, radius);
        return nearest;
    }

    private void SetOnSpecialGround(bool value)
    {
        if (_isOnSpecialGround == value)
            return;

        _isOnSpecialGround = value;
        if (value)
            Physics.ModifyTargetMask(false, PhysicsLayer.Hole);
        else
            Physics.RevertTargetMask(false, PhysicsLayer.Hole);
    }

    private void ApplyTerrain(MapGrid grid)
    {
        if (grid.Terrain is not { } terrain)
            return;

        var def = terrain.Def;
        switch (def.Type)
        {
            case TerrainType.ConveyorBelt:
                // Converts a speed per second into a distance per frame: at 50 ms per frame, a
                // speed of 2000 gives 100.
                var step = def.CbSpeed * FrameSynchr.MsPerFrame / 1000;
                Entity.Transform2D.ChangePosition(terrain.DirVec.FixMul(step), TransformType.Effect, null);
                break;
            // Runs in each update on such a cell, so AddBuff is called again for as long as the
            // entity stays.
            case TerrainType.Buff when Meta.Buff == BuffHandleStrategy.Effect && def.BuffId != 0:
                Entity.Buff.AddBuff(def.BuffId, 0, null, 1, 0);
                break;
            // Activates the layer for the entity's team; a cell without a hidden layer does
            // nothing.
            case TerrainType.Bush when CanHideIn(grid):
                grid.HiddenLayer?.ActiveCamp(Entity.CampId);
                break;
        }
    }

    /// <summary>
    /// The cell, the entity and the collider's target mask must all allow hiding.
    /// </summary>
    private bool CanHideIn(MapGrid grid) =>
        grid.CanHide && Entity.Transform2D.CanHideInBush
        && PhysicsUtility.Check((PhysicsLayer)Physics.MainCollider.TargetMask, PhysicsLayer.Bush);

    /// <summary>
    /// Near special ground, the entity is only held inside its shape, and a negative hole count
    /// suspends even that. Without such ground, it goes to the nearest position that passes the
    /// test for its obstacles.
    /// </summary>
    private void KeepOnGround(SimCollider? ground, PhysicsLayer obstacles)
    {
        var pos = Entity.Transform2D.Pos;
        if (ground != null)
        {
            if (Physics.GetCategoryCount(PhysicsLayer.Hole) >= 0 && ground.Shape!.KeepPointInShape(ref pos, 1))
                Entity.Transform2D.SetPosition(pos, TransformType.Collision, null);
        }
        else if (GetGroundTest(obstacles, Entity.Transform2D.TerrainMask) is { } test)
        {
            Entity.Transform2D.SetPosition(Map.FindNearestPos(pos, test, Physics.Radius), TransformType.Collision, null);
        }
    }

    /// <summary>
    /// Returns the test for a valid cell, or null if the entity may stay. Example: if only walls
    /// stop it and it is over a hole, the terrain has no Block and the result is null. If both stop
    /// it, the terrain need not be checked, since the caller has already ruled out normal ground.
    /// </summary>
    private Func<int, int, bool>? GetGroundTest(PhysicsLayer obstacles, PhysicsLayer terrain)
    {
        var (block, hole) = (PhysicsUtility.Check(obstacles, PhysicsLayer.Block), PhysicsUtility.Check(obstacles, PhysicsLayer.Hole));
        if (block && hole)
            return Map.HasGround;

        if (block)
            return PhysicsUtility.Check(terrain, PhysicsLayer.Block) ? Map.NoBlock : null;

        return hole && PhysicsUtility.Check(terrain, PhysicsLayer.Hole) ? Map.NoHole : null;
    }

    /// <summary>
    /// The counterpart of GetGroundTest for a position not yet reached: it checks the mask of the
    /// cell there, not the terrain under the entity. Holes only count if Meta.Hole is Avoid;
    /// otherwise just walls can make the position invalid.
    /// </summary>
    private Func<int, int, bool>? GetPredictionTest(PhysicsLayer targets, MapGrid grid)
    {
        var isBlocked = PhysicsUtility.Check(grid.Mask & targets, PhysicsLayer.Block);
        var avoidsHoles = PhysicsUtility.Check(targets, PhysicsLayer.Hole) && Meta.Hole == HoleHandleStrategy.Avoid;
        if (!avoidsHoles)
            return isBlocked ? Map.NoBlock : null;

        if (PhysicsUtility.Check(targets, PhysicsLayer.Block))
            return grid.HasGround ? null : Map.HasGround;

        return PhysicsUtility.Check(grid.Mask, PhysicsLayer.Hole) ? Map.NoHole : null;
    }
}
