namespace Skirmish.Battle;

/// <summary>Follows one path of the map.</summary>
[DynMeta(typeof(DynPathMoveMeta))]
public sealed class ComPathMove : ComMovable
{
    public override bool IsMoving => throw new NotSupportedException("ComPathMove.IsMoving");
    public override Vector2d Velocity => throw new NotSupportedException("ComPathMove.Velocity");
    public override void UpdateFrame() => throw new NotSupportedException("ComPathMove.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComPathMove.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComPathMove.OnUninitialize");
}
