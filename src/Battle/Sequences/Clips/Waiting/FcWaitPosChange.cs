namespace Skirmish.Battle;

/// <summary>Waits until an entity moves, optionally in specific ways.</summary>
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
    /// <summary>The types of movement. 0 for all.</summary>
    public TransformTypeMask Mask;
}
