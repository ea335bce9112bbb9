/*
 * Spreads a fixed offset evenly over a number of frames. Push fills the parameters and adds the
 * action to the entity's context, OnStart turns the time into a frame count, and each Update moves
 * one share. The lock is applied and released under the same ForbidOperation flag, which must
 * therefore not change while the action runs.
 */
namespace Skirmish.Battle;

/// <summary>Knocks an entity back at a constant speed.</summary>
public sealed class GaHitBack : GameAction<GaHitBackParam>
{
    private static readonly MovementLock MovementLock = new(
        PhysicsLayer.Hole,
        EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill);

    private int _curFrame;
    private int _needFrame;

    /// <summary>Moves an entity by an offset within a given time. Source and entity may be the same.</summary>
    /// <param name="forbidOperation">The entity cannot move, attack or use skills meanwhile.</param>
    public static void Push(Entity source, Entity entity, Vector2d offset, int timeMs, bool forbidOperation = false)
    {
        // A field added to GaHitBackParam must be assigned here too, or it carries over from an
        // earlier push.
        var param = GameActionParam.Alloc<GaHitBackParam>();
        param.Source = source;
        param.Entity = entity;
        param.Offset = offset;
        param.TimeMs = timeMs;
        param.ForbidOperation = forbidOperation;
        entity.GameContext.AddAction<GaHitBack>(param);
    }

    public override bool Update()
    {
        if (Param.Entity.Value is not { } entity)
            return false;

        entity.Transform2D.ChangePosition(Param.Offset / _needFrame, TransformType.Effect, Param.Source.Value);
        _curFrame++;
        // Counted after the move, so _needFrame updates make exactly _needFrame moves, the last of
        // which returns false.
        return _curFrame < _needFrame;
    }

    protected override void OnStart()
    {
        _curFrame = 0;
        // The division drops the remainder: 100 ms with 33 ms frames gives 3 frames. A time
        // shorter than a frame gives 0, which is raised to 1, so the whole offset is applied at
        // once and Update does not divide by zero.
        _needFrame = Math.Max(1, Param.TimeMs / Context.FrameSynchr.MsPerFrame);
        if (Param.ForbidOperation && Param.Entity.Value is { } entity)
            MovementLock.Apply(entity);
    }

    protected override void OnStop()
    {
        if (Param.ForbidOperation && Param.Entity.Value is { } entity)
            MovementLock.ReleaseAndFall(entity, Param.Source.Value);
    }
}

public sealed class GaHitBackParam : GameActionParam
{
    public PoolObjectHandle<Entity> Source;
    public PoolObjectHandle<Entity> Entity;
    public Vector2d Offset;
    public int TimeMs;
    public bool ForbidOperation;
}
