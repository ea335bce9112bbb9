namespace Skirmish.Battle;

/// <summary>Flies out to its range and back to its owner, and hits on both ways.</summary>
[ResMeta(typeof(ResDirBullet))]
public class ComBackBullet : ComDirectionBullet
{
    private Vector2d _targetDir;
    private Vector2d _from;
    private Vector2d _endPos;
    private bool _isBack;
    private SimCollider? _turnedAt;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        _from = _endPos = Entity.Transform2D.Pos;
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

        _isBack |= Entity.Transform2D.Pos.SqrDistance(_from) >= FixedMath.FixSquare(Range);
        if (_isBack)
            FlyHome();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _targetDir = _from = _endPos = Vector2d.Zero;
        _isBack = false;
        _turnedAt = null;
    }

    /// <summary>A wall on its way out sends it home before its time; another one on the way home breaks it.</summary>
    protected override void OnTouchCollider(SimCollider collider, Vector2d contactPos)
    {
        // Past a corner it meets the same wall once more.
        if (collider == _turnedAt)
            return;

        if (_isBack || !IsBlock(collider) || CheckFlag(BulletFlag.HitThroughBlock))
        {
            base.OnTouchCollider(collider, contactPos);
            return;
        }

        ShowHitBlockEffect(collider);
        _isBack = true;
        _turnedAt = collider;
    }

    protected override void OnTouchEntity(Entity touched, Vector2d contactPos)
    {
        if (!ProcessHitEntityBlock(touched, contactPos) && CheckTarget(touched) && !IsSpared(touched))
            HitOnce(touched);
    }

    /// <summary>After the owner, wherever it goes; where it was last when it is gone.</summary>
    private void FlyHome()
    {
        if (Entity.DirectOwner is { } owner)
            _endPos = owner.Transform2D.Pos;

        Move!.MoveToPosition(_endPos);
    }

    /// <summary>True when the bullet flew against an entity that stops bullets, even if it flies on.</summary>
    private bool ProcessHitEntityBlock(Entity touched, Vector2d contactPos)
    {
        var collider = touched.Physics2D!.MainCollider;
        if (!IsBlock(collider))
            return false;

        // On the way back, the bullet flies against the sides that it left on its way out.
        var leavesSide = _targetDir.Dot(collider.Shape!.GetNormalizeDir(contactPos)) >= 0;
        if (leavesSide != _isBack)
            return false;

        ProcessHitBlock(touched);
        if (!CheckFlag(BulletFlag.HitThroughBlock))
            ProcessExplode(null);

        return true;
    }
}
