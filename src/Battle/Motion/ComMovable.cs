namespace Skirmish.Battle;

/// <summary>
/// The component that moves an entity. An entity has at most one. It ignores walls: the collision step pushes the entity out of them.
/// </summary>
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

        var step = PerFrame(FixedMath.FixMul(speed, weather.MoveFactor));
        Entity.Transform2D.ChangePosition(dir.FixMul(step), TransformType.Effect, this);
    }

    public virtual void UpdateFrame()
    {
    }

    /// <summary>
    /// Overrides must call this first. The component is updated during the entity's whole life, even while it is disabled.
    /// </summary>
    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Movable = this;
        _updateNode = Entity.GameContext.UpdateMdl.AddUpdator(UpdatePriority, this);
    }

    /// <summary>Overrides must call this last.</summary>
    protected override void OnUninitialize()
    {
        _updateNode.Removed = true;
        _updateNode = null!;
        Entity.Movable = null;
    }

    /// <summary>Converts an amount per second to the amount per frame.</summary>
    protected long PerFrame(long perSecond) => FixedMath.FixMul(perSecond, FrameSynchr.FixedSecondPerFrame());
}

/// <summary>A <see cref="ComMovable"/> with settings.</summary>
public abstract class ComMovable<TMeta> : ComMovable
    where TMeta : class, new()
{
    protected TMeta Meta { get; private set; } = null!;

    private protected sealed override void SetMeta(object? resMeta) => Meta = resMeta as TMeta ?? new();
}
