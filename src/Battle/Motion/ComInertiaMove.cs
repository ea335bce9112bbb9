namespace Skirmish.Battle;

/// <summary>Keeps its speed, loses some of it and bounces off what it meets.</summary>
[ResMeta(typeof(ResMetaInertiaMove))]
[RequireCom(typeof(ComTransform2D), typeof(ComPhysics2D))]
public sealed class ComInertiaMove : ComMovable
{
    public override bool IsMoving => throw new NotSupportedException("ComInertiaMove.IsMoving");
    public override Vector2d Velocity => throw new NotSupportedException("ComInertiaMove.Velocity");
    public override void ApplyWind(Vector2d dir, long speed) => throw new NotSupportedException("ComInertiaMove.ApplyWind");
    public override void UpdateFrame() => throw new NotSupportedException("ComInertiaMove.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComInertiaMove.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComInertiaMove.OnUninitialize");
}
