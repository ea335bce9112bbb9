namespace Skirmish.Battle;

/// <summary>Moves an entity by an offset, evenly over the duration of the clip.</summary>
[ResMeta(typeof(FcMoveEntityMeta))]
public sealed class FcMoveEntity : FunctionClip<FcMoveEntity, FcMoveEntityMeta>
{
    private PoolObjectHandle<Entity> _entity;
    private Vector2d _offset;
    private Vector2d _movedOffset;

    public override void OnStart()
    {
        _offset = Meta.Offset.GetOffset(Param);
        _movedOffset = Vector2d.Zero;
        _entity = Meta.Ent.GetEntity(Param);
        if (_entity.Value is not { } entity)
            return;

        entity.Abnormity.Add(EntityAbnormityType.PauseMove);
        SetDirAndStorePos(entity);
    }

    public override void OnUpdate(int timeMs)
    {
        if (_entity.Value is not { } entity)
            return;

        // The last update may be late, and then moves further than the offset.
        var targetOffset = _offset.FixMul(GetTimeRatio(timeMs));
        entity.Transform2D.ChangePosition(targetOffset - _movedOffset, Meta.TransType, null);
        _movedOffset = targetOffset;
        SetDirAndStorePos(entity);
    }

    public override void OnStop()
    {
        if (_entity.Value is { } entity)
        {
            entity.Abnormity.Remove(EntityAbnormityType.PauseMove);
            StorePos(entity);
        }

        _entity = default;
    }

    private void SetDirAndStorePos(Entity entity)
    {
        if (Meta.AdjustDir)
            entity.Transform2D.SetDirection(_offset.Normalized, null);

        StorePos(entity);
    }

    private void StorePos(Entity entity) => Param.SetVector((int)Meta.StorePos, entity.Transform2D.Pos);
}

public class FcMoveEntityMeta
{
    public FsParamIndex Ent = FsParamIndex.Invalid;
    public FsOffsetParam Offset = new();
    /// <summary>
    /// Must be <c>Lock</c> for players' fighters. Their clients predict the movement, and ignore changes of the type <c>Move</c>. After an
    /// <c>Effect</c>, a command that the player gave shortly before would lead the fighter back.
    /// </summary>
    public TransformType TransType = TransformType.Move;
    public bool AdjustDir;
    public FsParamIndex StorePos = FsParamIndex.Invalid;
}
