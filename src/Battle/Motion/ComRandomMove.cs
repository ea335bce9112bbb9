namespace Skirmish.Battle;

/// <summary>Drifts about, turning at random.</summary>
[ResMeta(typeof(ResMetaRandomMove))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComRandomMove : ComMovable
{
    public override bool IsMoving => CanMove;
    public override Vector2d Velocity => throw new NotSupportedException("ComRandomMove.Velocity");
    public override void UpdateFrame() => throw new NotSupportedException("ComRandomMove.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComRandomMove.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComRandomMove.OnUninitialize");
}
