/*
 * Flies in straight legs and mirrors its direction at each bounce. DoReflection adds the finished
 * leg to _dist and starts a new one at _legStart; UpdateFrame compares the current leg with the
 * range that is left. Running out of range calls DestroySelf directly, while the other endings go
 * through ProcessExplode.
 */
namespace Skirmish.Battle;

/// <summary>Bounces off obstacles until it reaches its range or its maximum number of bounces.</summary>
[ResMeta(typeof(ResMetaReflectBullet))]
public class ComReflectBullet : ComDirectionBullet
{
    private Vector2d _curDir;
    private Vector2d _legStart;

    /// <summary>Distance flown before the current leg.</summary>
    private long _dist;

    /// <summary>Only counts bounces off colliders that block bullets, not off units.</summary>
    private int _reflCnt;

    /// <summary>
    /// A maximum of 0 or less means no limit. With 3, the bullet bounces off three blocking
    /// colliders and explodes at the fourth.
    /// </summary>
    private bool HasMaxReflections => ((ResMetaReflectBullet)BulletMeta).MaxReflCnt is > 0 and var max && _reflCnt >= max;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        _legStart = Entity.Transform2D.Pos;
        _curDir = data.TargetDirAxis.Normalized;
        Move!.MoveDirection(_curDir);
    }

    public override void UpdateFrame()
    {
        if (Entity.Transform2D.Pos.SqrDistance(_legStart) > FixedMath.FixSquare(Range - _dist))
            Entity.DestroySelf();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _curDir = _legStart = Vector2d.Zero;
        _dist = 0;
        _reflCnt = 0;
    }

    protected override void OnTouchCollider(SimCollider collider, Vector2d contactPos)
    {
        if (!IsBlock(collider))
            return;

        ShowHitBlockEffect(collider);
        if (HasMaxReflections)
        {
            ProcessExplode(null);
            return;
        }

        _reflCnt++;
        DoReflection(collider, contactPos);
    }

    protected override void OnTouchEntity(Entity touched, Vector2d contactPos)
    {
        // Does not go through HitOnce, so the volley's list of hit units is not consulted here.
        if (!CheckTarget(touched) || IsIgnored(touched) || !CheckFilter(touched))
            return;

        ProcessHitUnit(touched.Unit!);
        if (!CheckFlag(BulletFlag.DontDestroyOnHit))
            ProcessExplode(touched);
        else if (HasMaxReflections)
            ProcessExplode(null);
        else
            DoReflection(touched.Physics2D!.MainCollider, contactPos);
    }

    private void DoReflection(SimCollider collider, Vector2d contactPos)
    {
        // At corners and round shapes this vector is not normalized.
        var normal = collider.Shape!.GetNormalizeDir(contactPos).Normalized;
        // Mirrors the direction at the surface: (0.6, -0.8) with normal (0, 1) has a dot product
        // of -0.8 and becomes (0.6, 0.8). The length is only kept if the normal has length 1.
        _curDir -= normal.FixMul(2 * _curDir.Dot(normal));
        // Needs the old _legStart, so it has to run before the next line.
        _dist += contactPos.Distance(_legStart);
        _legStart = Entity.Transform2D.Pos;
        Move!.MoveDirection(_curDir);
    }
}
