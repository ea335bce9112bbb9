namespace Skirmish.Battle;

/// <summary>
/// Moves entities to a point that may move too: at a steady speed, or so that they arrive with the end of the clip. In the end
/// they stand on the point, however far before it they stopped.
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
                    || !TryGetWay(entity, target, timeMs, out var way, out var share))
                    continue;

                arrived = false;
                entity.Transform2D.ChangePosition(way.FixMul(share), Meta.TransType, null);
                if (Meta.AdjustDir)
                    entity.Transform2D.SetDirection(way, null);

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

    /// <summary>The way to go and how much of it in this frame. False when the entity is near enough.</summary>
    private bool TryGetWay(Entity entity, Vector2d target, int timeMs, out Vector2d way, out long share)
    {
        way = target - entity.Transform2D.Pos;
        var stopDistance = Meta.Dist.GetLength(Param);
        if (Meta.UniformSpeed)
        {
            share = Meta.Speed * FrameMs / 1000;
            return way.Normalize() - stopDistance > share;
        }

        // Each frame covers its share of the time that is left, the last one the whole rest.
        share = FrameMs * FixedMath.One / Math.Max(FrameMs + DurationMs - timeMs, FrameMs);
        var left = way.Magnitude() - stopDistance;
        way.NormalizeTo(left);
        return left > 0;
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
