/*
 * Simulates a throw for the height, while the position on the ground approaches the destination,
 * which is read again in each update. OnStart locks the movement and OnStop releases it, so the
 * lock lasts as long as the clip runs.
 */
namespace Skirmish.Battle;

/// <summary>Makes an entity jump to a position, over walls and holes.</summary>
[ResMeta(typeof(FcJumpToPosMeta))]
public sealed class FcJumpToPos : FunctionClip<FcJumpToPos, FcJumpToPosMeta>
{
    /// <summary>
    /// Apply and Release use this same set, so the stop reverts what the start changed.
    /// </summary>
    private static readonly MovementLock MovementLock = new(
        PhysicsLayer.Block | PhysicsLayer.Hole | PhysicsLayer.Bush,
        EntityAbnormityType.PauseMove, EntityAbnormityType.PauseAttack, EntityAbnormityType.PauseSkill,
        EntityAbnormityType.IgnoreDamage);

    private PoolObjectHandle<Entity> _entity;
    /// <summary>
    /// Starts at gravity times half the duration, so it reaches zero midway. With gravity 10 and
    /// 1000 ms, it begins at 5 and ends near -5.
    /// </summary>
    private long _speedY;

    public override void OnStart()
    {
        // The jump takes as long as the clip.
        _speedY = GameConfig.Instance.Gravity * DurationMs / 2000;
        _entity = Meta.Ent.GetEntity(Param);
        if (_entity.Value is { } entity)
            MovementLock.Apply(entity);
    }

    public override void OnUpdate(int timeMs)
    {
        var timeLeft = DurationMs - timeMs;
        // Also keeps the division by the remaining time below from dividing by zero.
        if (timeLeft < 1 || _entity.Value is not { } entity)
            return;

        var transform = entity.Transform2D;
        var seconds = Context.FrameSynchr.FixedSecondPerFrame();
        _speedY -= FixedMath.FixMul(GameConfig.Instance.Gravity, seconds);
        // A falling entity stops changing its height once it is at or below the ground. The last
        // step can end below 0, which OnStop corrects.
        if (_speedY > 0 || transform.HeightPos > 0)
            transform.HeightPos += FixedMath.FixMul(_speedY, seconds);

        var offset = Meta.Pos.GetPos(Param) - transform.Pos;
        // Covers the frame's share of the remaining way. With frames of 50 ms, it is a quarter at
        // 200 ms left, a third at 150 and all of it at 50, which gives equal steps to a fixed
        // destination.
        transform.ChangePosition(offset.FixMul(FrameMs * FixedMath.One / timeLeft), Meta.TransType, Param.GetEntity(0));
        if (Meta.AdjustDir)
            transform.SetDirection(offset.Normalized, null);
    }

    public override void OnStop()
    {
        if (_entity.Value is { } entity)
        {
            entity.Transform2D.HeightPos = 0;
            MovementLock.Release(entity);
            if (Meta.Drop)
                entity.TerrainHandler?.ProcessDrop(Param.GetEntity(0), 1);
        }

        _entity = default;
    }
}

public class FcJumpToPosMeta
{
    public FsParamIndex Ent;
    public TransformType TransType = TransformType.Effect;
    public FsPosParam Pos = new();

    /// <summary>The entity falls if it lands on a hole.</summary>
    public bool Drop = true;
    public bool AdjustDir = true;
}
