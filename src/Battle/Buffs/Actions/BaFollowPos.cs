/*
 * Subscribes to position changes of the buff's source and copies each new position to the owner.
 * Start and refresh select the current source, and stop selects none.
 */
namespace Skirmish.Battle;

/// <summary>Keeps the owner at the position of the source.</summary>
[ResMeta(typeof(BaFollowPosMeta))]
public sealed class BaFollowPos : BuffAction<BaFollowPosMeta>
{
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onMove;
    private PoolObjectHandle<Entity> _target;

    public BaFollowPos() => _onMove = (pos, _, _, _) => Owner.Transform2D.SetPosition(pos, TransformType.Lock, null);

    public override void OnRefresh() => Follow(Source);

    protected override void OnStart() => Follow(Source);
    protected override void OnStop() => Follow(null);

    private void Follow(Entity? target)
    {
        // Without this check, a refresh with an unchanged source would only unsubscribe and
        // subscribe again.
        if (target == _target.Value)
            return;

        _target.Value?.Transform2D.PosChangeDelg -= _onMove;
        _target = target;
        target?.Transform2D.PosChangeDelg += _onMove;
    }
}

public class BaFollowPosMeta;
