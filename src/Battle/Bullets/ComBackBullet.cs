namespace Skirmish.Battle;

/// <summary>Flies to the end of its range and back to its owner, and hits on both ways.</summary>
[ResMeta(typeof(ResDirBullet))]
public class ComBackBullet : ComDirectionBullet
{
    private Vector2d _targetDir;
    private Vector2d _startPos;
    private Vector2d _endPos;
    private bool _isBack;

    /// <summary>Where a wall has made the bullet return. Null if none has.</summary>
    private Vector2d? _turnPos;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        _startPos = _endPos = Entity.Transform2D.Pos;
        _targetDir = data.TargetDirAxis.Normalized;
        Move!.MoveDirection(_targetDir);
    }

    public override void UpdateFrame()
    {
        if (_isBack && !Move!.IsMoving)
        {
            Entity.DestroySelf();
            return;
        }

        _isBack |= Entity.Transform2D.Pos.SqrDistance(_startPos) >= FixedMath.FixSquare(Range);
        if (_isBack)
            FlyBack();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _targetDir = _startPos = _endPos = Vector2d.Zero;
        _isBack = false;
        _turnPos = null;
    }

    /// <summary>A wall on the way out makes the bullet return early. A wall on the way back destroys it.</summary>
    protected override void OnTouchCollider(SimCollider collider, Vector2d contactPos)
    {
        // In a corner, and while it turns, the bullet may touch several walls.
        if (_turnPos is { } turnPos && Entity.Transform2D.Pos.Distance(turnPos) < FixedMath.One)
            return;

        if (_isBack || !IsBlock(collider) || CheckFlag(BulletFlag.HitThroughBlock))
        {
            base.OnTouchCollider(collider, contactPos);
            return;
        }

        DestroyTerrain(collider);
        ShowHitBlockEffect(collider);
        _isBack = true;
        _turnPos = Entity.Transform2D.Pos;
    }

    protected override void OnTouchEntity(Entity touched, Vector2d contactPos)
    {
        if (!ProcessHitEntityBlock(touched, contactPos) && CheckTarget(touched) && !IsIgnored(touched))
            HitOnce(touched);
    }

    /// <summary>Follows the owner. If the owner no longer exists, flies to its last position.</summary>
    private void FlyBack()
    {
        if (Entity.DirectOwner is { } owner)
            _endPos = owner.Transform2D.Pos;

        Move!.MoveToPosition(_endPos);
    }

    /// <summary>Returns true if the bullet hit an entity that blocks bullets, even if it flies through it.</summary>
    private bool ProcessHitEntityBlock(Entity touched, Vector2d contactPos)
    {
        var collider = touched.Physics2D!.MainCollider;
        if (!IsBlock(collider))
            return false;

        // On the way back, the bullet enters through the sides that it left on its way out.
        var leavesSide = _targetDir.Dot(collider.Shape!.GetNormalizeDir(contactPos)) >= 0;
        if (leavesSide != _isBack)
            return false;

        ProcessHitBlock(touched);
        if (!CheckFlag(BulletFlag.HitThroughBlock))
            ProcessExplode(null);

        return true;
    }
}
