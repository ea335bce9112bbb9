namespace Skirmish.Battle;

/// <summary>Turns and moves back and forth as its record says.</summary>
[ResMeta(typeof(ResMetaFixedMove))]
[RequireCom(typeof(ComTransform2D))]
public sealed class ComFixedMove : ComMovable
{
    private ResMetaFixedMove _moveMeta = null!;
    private long _moveTime;

    public override bool IsMoving => CanMove;
    public override Vector2d Velocity => _moveMeta.MoveVel;

    public override void UpdateFrame()
    {
        if (!CanMove)
            return;

        var transform = Entity.Transform2D;
        if (_moveMeta.RotSpeed != 0)
            transform.SetAngle(transform.Angle + InOneFrame(_moveMeta.RotSpeed), null);

        if (_moveMeta.MoveTime <= 0)
            return;

        // The difference of two places on the way: what is cut off in one frame comes back in the next.
        var old = PlaceOnWay();
        _moveTime = FixedMath.Repeat(_moveTime + FrameSynchr.FixedSecondPerFrame(), 2 * _moveMeta.MoveTime, 0);
        transform.ChangePosition(PlaceOnWay() - old, TransformType.Move, null);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        base.OnInitialize(resMeta, createInfo);
        _moveMeta = (ResMetaFixedMove)resMeta!;
        _moveTime = 0;
    }

    protected override void OnUninitialize()
    {
        _moveMeta = null!;
        base.OnUninitialize();
    }

    private Vector2d PlaceOnWay()
    {
        var share = FixedMath.FixDiv(_moveTime, _moveMeta.MoveTime);
        var way = _moveMeta.MoveVel.FixMul(_moveMeta.MoveTime);
        return way.FixMul(share <= FixedMath.One ? share : FixedMath.Two - share);
    }
}
