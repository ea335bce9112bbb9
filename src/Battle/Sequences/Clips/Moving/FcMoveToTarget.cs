namespace Skirmish.Battle;

/// <summary>
/// Moves entities to a position that may change: at a constant speed, or so that they arrive at the end of the clip. At the end they are
/// placed exactly on the position, even if they stopped some distance before it.
/// </summary>
[ResMeta(typeof(FcMoveToTargetMeta))]
public sealed class FcMoveToTarget : FunctionClip<FcMoveToTarget, FcMoveToTargetMeta>
{
    public override void OnStart()
    {
        var count = Meta.EntCnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            if (Meta.Ent.GetEntity(Param, i) is not { } entity)
                continue;

            entity.Abnormity.Add(EntityAbnormityType.PauseMove);
            StorePos(entity, i);
        }
    }

    public override void OnUpdate(int timeMs)
    {
        var arrived = true;
        if (Meta.Pos.TryGetPos(Param, 0, out var target))
        {
            var count = Meta.EntCnt.GetInt(Param);
            for (var i = 0; i < count; i++)
            {
                if (Meta.Ent.GetEntity(Param, i) is not { } entity
                    || !TryGetOffset(entity, target, timeMs, out var offset, out var factor))
                    continue;

                arrived = false;
                entity.Transform2D.ChangePosition(offset.FixMul(factor), Meta.TransType, null);
                if (Meta.AdjustDir)
                    entity.Transform2D.SetDirection(offset, null);

                StorePos(entity, i);
            }
        }

        if (arrived)
            State = FunctionClipState.Finish;
    }

    public override void OnStop()
    {
        var hasTarget = Meta.Pos.TryGetPos(Param, 0, out var target);
        var count = Meta.EntCnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            if (Meta.Ent.GetEntity(Param, i) is not { } entity)
                continue;

            if (hasTarget)
                entity.Transform2D.SetPosition(target, Meta.TransType, null);

            entity.Abnormity.Remove(EntityAbnormityType.PauseMove);
            StorePos(entity, i);
        }
    }

    /// <summary>
    /// Returns a vector towards the target, and the factor by which it is multiplied in this frame. Returns false if the entity is close
    /// enough.
    /// </summary>
    private bool TryGetOffset(Entity entity, Vector2d target, int timeMs, out Vector2d offset, out long factor)
    {
        offset = target - entity.Transform2D.Pos;
        var stopDistance = Meta.Dist.GetLength(Param);
        if (Meta.UniformSpeed)
        {
            factor = Meta.Speed * FrameMs / 1000;
            return offset.Normalize() - stopDistance > factor;
        }

        // The fraction of the remaining time that this frame takes. 1 for the last frame.
        factor = FrameMs * FixedMath.One / Math.Max(FrameMs + DurationMs - timeMs, FrameMs);
        var remaining = offset.Magnitude() - stopDistance;
        offset.NormalizeTo(remaining);
        return remaining > 0;
    }

    private void StorePos(Entity entity, int i)
    {
        if (Meta.StorePos != FsParamIndex.Invalid)
            Param.SetVector((int)Meta.StorePos + i, entity.Transform2D.Pos);
    }
}

public class FcMoveToTargetMeta
{
    public FsParamIndex Ent = FsParamIndex.Invalid;
    public FsIntParam EntCnt = new() { Int = 1 };
    public FsPosParam Pos = new();
    public FsLengthParam Dist = new();
    public TransformType TransType = TransformType.Move;
    public bool AdjustDir;
    public bool UniformSpeed;
    public long Speed = 1_000_000;
    public FsParamIndex StorePos = FsParamIndex.Invalid;
}
