namespace Skirmish.Battle;

/// <summary>Turns and moves back and forth as its record says.</summary>
[ResMeta(typeof(ResMetaFixedMove))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComFixedMove : ComMovable
{
    public override bool IsMoving => CanMove;
    public override Vector2d Velocity => throw new NotSupportedException("ComFixedMove.Velocity");
    public override void UpdateFrame() => throw new NotSupportedException("ComFixedMove.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComFixedMove.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComFixedMove.OnUninitialize");
}
