namespace Skirmish.Battle;

/// <summary>Rotates its entity and moves it back and forth, at constant speeds from the record.</summary>
[ResMeta(typeof(ResMetaFixedMove))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComFixedMove : ComMovable<ResMetaFixedMove>
{
    private long _moveTime;

    public override bool IsMoving => CanMove;
    public override Vector2d Velocity => Meta.MoveVel;

    public override void UpdateFrame()
    {
        if (!CanMove)
            return;

        var transform = Entity.Transform2D;
        if (Meta.RotSpeed != 0)
            transform.SetAngle(transform.Angle + PerFrame(Meta.RotSpeed), null);

        if (Meta.MoveTime <= 0)
            return;

        // Moves by the difference of two positions on the path, so that rounding errors do not accumulate.
        var old = GetPositionOnPath();
        _moveTime = FixedMath.Repeat(_moveTime + FrameSynchr.FixedSecondPerFrame(), 2 * Meta.MoveTime, 0);
        transform.ChangePosition(GetPositionOnPath() - old, TransformType.Move, null);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _moveTime = 0;
    }

    private Vector2d GetPositionOnPath()
    {
        var progress = FixedMath.FixDiv(_moveTime, Meta.MoveTime);
        var offset = Meta.MoveVel.FixMul(Meta.MoveTime);
        return offset.FixMul(progress <= FixedMath.One ? progress : FixedMath.Two - progress);
    }
}
