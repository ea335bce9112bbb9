/*
 * Listens to position changes of the target and repeats each reported difference on the other
 * entity. Positions are not compared, so an existing offset between the two remains and is not
 * corrected. Both entities are looked up once, at the start.
 */
namespace Skirmish.Battle;

/// <summary>Applies the movement of an entity to another one as well.</summary>
[ResMeta(typeof(FcCopyTransformChangeMeta))]
public sealed class FcCopyTransformChange : FunctionClip<FcCopyTransformChange, FcCopyTransformChangeMeta>
{
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onPosChange;
    private PoolObjectHandle<Entity> _entity;
    private PoolObjectHandle<Entity> _target;

    public FcCopyTransformChange() => _onPosChange = OnPosChange;

    public override void OnStart()
    {
        _entity = Meta.Ent.GetEntity(Param);
        _target = Meta.Tgt.GetEntity(Param);
        _target.Value?.Transform2D.PosChangeDelg += _onPosChange;
    }

    public override void OnStop()
    {
        _target.Value?.Transform2D.PosChangeDelg -= _onPosChange;

        _entity = _target = default;
    }

    private void OnPosChange(Vector2d pos, Vector2d delta, TransformType type, object? causer)
    {
        // The mask tests the type of the target's movement, but the copy is made as Effect. A Move
        // by (3, 0) thus moves the entity by (3, 0) as an Effect.
        if (Meta.TransType.Contains(type) && _entity.Value is { } entity)
            entity.Transform2D.ChangePosition(delta, TransformType.Effect, entity);
    }
}

public class FcCopyTransformChangeMeta
{
    public FsParamIndex Ent = FsParamIndex.Invalid;
    public FsParamIndex Tgt = FsParamIndex.Invalid;
    public TransformTypeMask TransType = TransformTypeMask.All;
}
