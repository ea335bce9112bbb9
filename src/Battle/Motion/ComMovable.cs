namespace Skirmish.Battle;

/// <summary>The one component of an entity that moves it. It never blocks: walls answer in the collision step.</summary>
[RequireCom(typeof(ComTransform2D))]
public abstract class ComMovable : ComBase, IFrameUpdator
{
    private SafeLinkNode<IFrameUpdator> _updateNode = null!;

    public virtual bool IsMoving => false;
    public virtual bool CanMove => Enabled && Entity.Abnormity.CheckSelfCanMove();
    public virtual Vector2d Velocity => Vector2d.Zero;
    public virtual Vector2d MovingDir => Velocity.Normalized;
    public virtual long Speed => Velocity.Magnitude();

    protected virtual FrameUpdatePriority UpdatePriority => FrameUpdatePriority.Move;

    public virtual void ApplyWind(Vector2d dir, long speed)
    {
        var weather = GameConfig.Instance.Weather;
        if (!CanMove || speed < weather.StartMoveSpeed)
            return;

        var step = InOneFrame(FixedMath.FixMul(speed, weather.MoveFactor));
        Entity.Transform2D.ChangePosition(dir.FixMul(step), TransformType.Effect, this);
    }

    public virtual void UpdateFrame()
    {
    }

    /// <summary>Every mover calls this first. A mover is updated for as long as its entity lives, disabled or not.</summary>
    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Movable = this;
        _updateNode = Entity.GameContext.UpdateMdl.AddUpdator(UpdatePriority, this);
    }

    /// <summary>Every mover calls this last.</summary>
    protected override void OnUninitialize()
    {
        _updateNode.Removed = true;
        _updateNode = null!;
        Entity.Movable = null;
    }

    /// <summary>The part of an amount a second that falls to one frame.</summary>
    protected long InOneFrame(long perSecond) => FixedMath.FixMul(perSecond, FrameSynchr.FixedSecondPerFrame());
}

/// <summary>One with settings of its own.</summary>
public abstract class ComMovable<TMeta> : ComMovable
    where TMeta : class, new()
{
    protected TMeta Meta { get; private set; } = null!;

    private protected sealed override void SetMeta(object? resMeta) => Meta = resMeta as TMeta ?? new();
}
