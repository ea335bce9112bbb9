namespace Skirmish.Battle;

/// <summary>The one component of an entity that moves it. It never blocks: walls answer in the collision step.</summary>
[RequireCom(typeof(ComTransform2D))]
public abstract class ComMovable : ComBase, IFrameUpdator
{
    public virtual bool IsMoving => false;
    public virtual bool CanMove => Enabled && Entity.Abnormity.CheckSelfCanMove();
    public virtual Vector2d Velocity => Vector2d.Zero;
    public virtual Vector2d MovingDir => Velocity.Normalized;
    public virtual long Speed => Velocity.Magnitude();

    public virtual void ApplyWind(Vector2d dir, long speed) => throw new NotSupportedException("ComMovable.ApplyWind");

    public virtual void UpdateFrame()
    {
    }

    /// <summary>Every mover calls this first.</summary>
    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => Entity.Movable = this;

    /// <summary>Every mover calls this last.</summary>
    protected override void OnUninitialize() => Entity.Movable = null;
}
