namespace Skirmish.Battle;

/// <summary>Turns and moves back and forth as its record says.</summary>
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
            transform.SetAngle(transform.Angle + InOneFrame(Meta.RotSpeed), null);

        if (Meta.MoveTime <= 0)
            return;

        // The difference of two places on the way: what is cut off in one frame comes back in the next.
        var old = PlaceOnWay();
        _moveTime = FixedMath.Repeat(_moveTime + FrameSynchr.FixedSecondPerFrame(), 2 * Meta.MoveTime, 0);
        transform.ChangePosition(PlaceOnWay() - old, TransformType.Move, null);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _moveTime = 0;
    }

    private Vector2d PlaceOnWay()
    {
        var share = FixedMath.FixDiv(_moveTime, Meta.MoveTime);
        var way = Meta.MoveVel.FixMul(Meta.MoveTime);
        return way.FixMul(share <= FixedMath.One ? share : FixedMath.Two - share);
    }
}
