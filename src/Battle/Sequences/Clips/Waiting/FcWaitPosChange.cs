namespace Skirmish.Battle;

/// <summary>Waits for an entity to move, or to be moved in some ways.</summary>
[ResMeta(typeof(FcWaitPosChangeMeta))]
public sealed class FcWaitPosChange : EntityWaitClip<FcWaitPosChange, FcWaitPosChangeMeta>
{
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onPosChange;

    public FcWaitPosChange() => _onPosChange = OnPosChange;

    protected override void Subscribe(Entity entity) => entity.Transform2D.PosChangeDelg += _onPosChange;
    protected override void Unsubscribe(Entity entity) => entity.Transform2D.PosChangeDelg -= _onPosChange;

    private void OnPosChange(Vector2d pos, Vector2d delta, TransformType type, object? causer)
    {
        if (IsWaiting && (Meta.Mask == 0 || Meta.Mask.Contains(type)))
            Succeed();
    }
}

public class FcWaitPosChangeMeta : EntityWaitClipMeta
{
    /// <summary>0 for any way.</summary>
    public TransformTypeMask Mask;
}
