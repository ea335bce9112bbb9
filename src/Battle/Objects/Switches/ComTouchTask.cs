namespace Skirmish.Battle;

/// <summary>A task that is completed when living characters have touched the entity for long enough without interruption.</summary>
[RequireCom(typeof(ComPhysics2D))]
public abstract class ComTouchTask<TMeta> : ComBase<TMeta>, IFrameUpdator
    where TMeta : class, new()
{
    private readonly Predicate<Entity> _isValidPlayer;
    private int _timeMs;

    protected ComTouchTask() => _isValidPlayer = IsValidPlayer;

    /// <summary>0 to 1. A task without a duration is completed by the first touch.</summary>
    public long Progress => FixedMath.FixClamp01(_timeMs * FixedMath.One / Math.Max(RequiredMs, 1));

    protected abstract uint RequiredMs { get; }

    public void UpdateFrame()
    {
        if (Entity.Physics2D!.MainCollider.GetContactObject(_isValidPlayer) == null)
        {
            _timeMs = 0;
            return;
        }

        _timeMs += FrameSynchr.MsPerFrame;
        if (_timeMs < RequiredMs)
            return;

        if (Complete())
            Entity.DestroySelf();
        else
            _timeMs = 0;
    }

    /// <summary>Called when the task is completed. Returns true to destroy the entity.</summary>
    protected abstract bool Complete();

    protected virtual bool IsValidPlayer(Entity ent) =>
        ent.Unit is ComPlayerUnit { IsAlive: true } && !ent.Abnormity.Check(EntityAbnormityType.IgnoreCollision);

    protected override void OnInitialize(EntityCreateInfo createInfo) => _timeMs = 0;
    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
}
