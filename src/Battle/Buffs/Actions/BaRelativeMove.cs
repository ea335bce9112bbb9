namespace Skirmish.Battle;

/// <summary>Pulls the owner towards the source, or pushes it away.</summary>
[ResMeta(typeof(BaRelativeMoveMeta))]
public sealed class BaRelativeMove : DragBuffAction<BaRelativeMoveMeta>
{
    private Vector2d _moveDir;

    protected override bool PausesMove => Meta.PauseMove;

    public override void UpdateFrame()
    {
        if (!Owner.Abnormity.CheckCanMove())
            return;

        if (Meta.DynamicDir)
            _moveDir = Source == null ? Vector2d.Zero : DirTo(Source);
        if (_moveDir.IsZero())
            return;

        var speed = Meta.Speed != 0
            ? Meta.Speed
            : FixedMath.FixMul(Owner.Attr.GetAttrValue(AttrType.MoveSpeed), Meta.SpeedRatio);
        Drag(_moveDir, speed);
        Owner.Transform2D.SetDirection(speed > 0 ? _moveDir : -_moveDir, null);
    }

    protected override void OnStart()
    {
        base.OnStart();
        _moveDir = Source == null ? Vector2d.Zero : DirTo(Source);
    }
}

public class BaRelativeMoveMeta : DragBuffActionMeta
{
    /// <summary>Negative values push the owner away. If it is 0, SpeedRatio of the owner's speed is used.</summary>
    public long Speed = 1_000_000;
    public long SpeedRatio;
    public bool PauseMove;

    /// <summary>Updates the direction to the source every frame.</summary>
    public bool DynamicDir;
}
