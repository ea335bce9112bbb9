namespace Skirmish.Battle;

/// <summary>Something that is done once living characters have touched the thing for long enough, without a break.</summary>
[RequireCom(typeof(ComPhysics2D))]
public abstract class ComTouchTask<TMeta> : ComBase<TMeta>, IFrameUpdator
    where TMeta : class, new()
{
    private readonly Predicate<Entity> _isValidPlayer;
    private int _timeMs;

    protected ComTouchTask() => _isValidPlayer = IsValidPlayer;

    /// <summary>What needs no time is done with the first touch.</summary>
    public long Progress => FixedMath.FixClamp01(_timeMs * FixedMath.One / Math.Max(NeedMs, 1));

    protected abstract uint NeedMs { get; }

    public void UpdateFrame()
    {
        if (Entity.Physics2D!.MainCollider.GetContactObject(_isValidPlayer) == null)
        {
            _timeMs = 0;
            return;
        }

        _timeMs += FrameSynchr.MsPerFrame;
        if (_timeMs < NeedMs)
            return;

        if (Complete())
            Entity.DestroySelf();
        else
            _timeMs = 0;
    }

    /// <summary>Answers whether the thing is used up.</summary>
    protected abstract bool Complete();

    protected virtual bool IsValidPlayer(Entity ent) =>
        ent.Unit is ComPlayerUnit { IsAlive: true } && !ent.Abnormity.Check(EntityAbnormityType.IgnoreCollision);

    protected override void OnInitialize(EntityCreateInfo createInfo) => _timeMs = 0;
    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
}
