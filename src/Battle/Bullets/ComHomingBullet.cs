/*
 * Steers a bullet after a living target and remembers where that target was last seen. In each
 * frame, UpdateFrame either chases, which refreshes _endPos, or flies to the last _endPos and
 * explodes there. A chase also ends once its path reaches TraceDist. Subclasses add behavior in
 * OnChase and can start the limits afresh with RestartChase.
 */
namespace Skirmish.Battle;

/// <summary>Follows its target, also in height. If the target is lost, the bullet flies to its last position.</summary>
public abstract class ComHomingBullet : ComUnitBullet
{
    private const long ArriveDist = 10_000;

    private Vector2d _lastPos;
    private Vector2d _endPos;
    /// <summary>
    /// Length of the flown path, not the distance from the start: 3 out and 3 back count as 6.
    /// </summary>
    private long _sumDist;
    private int _chaseFrames;

    protected override bool RepeatsContacts => true;

    protected ResTraceBullet TraceMeta => (ResTraceBullet)BulletMeta;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        // Without a target, _endPos keeps the spawn point from OnInitialize, so FlyToEnd ends the
        // bullet there.
        if (Target.Value is not { Entity: { } target })
            return;

        _endPos = target.Transform2D.Pos;
        Move!.MoveToTarget(target);
        Entity.Transform2D.SetDirection(_endPos - Entity.Transform2D.Pos, null);
    }

    public override void UpdateFrame()
    {
        if (Target.Value.IsLiving())
            Chase(Target.Value.Entity);
        else
            FlyToEnd();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _lastPos = _endPos = Entity.Transform2D.Pos;
        RestartChase();
    }

    protected void RestartChase()
    {
        _sumDist = 0;
        _chaseFrames = 0;
    }

    private void Chase(Entity target)
    {
        var pos = Entity.Transform2D.Pos;
        _chaseFrames++;
        _endPos = target.Transform2D.Pos;
        _sumDist += pos.Distance(_lastPos);
        _lastPos = pos;
        ApproachHeight(GetBodyCenterHeight(target.Transform2D));

        // A TraceDist of 0 or less means no limit.
        if (TraceMeta.TraceDist > 0 && _sumDist >= Scaled(TraceMeta.TraceDist))
        {
            ProcessExplode(null);
            return;
        }

        OnChase();
        if (Move is { IsMoving: false, CanMove: true } move)
            move.MoveToTarget(target);
    }

    protected virtual void OnChase()
    {
    }

    /// <summary>The height can change faster the longer the chase lasts.</summary>
    private void ApproachHeight(long height)
    {
        var currentHeight = Entity.Transform2D.HeightPos;
        var step = FixedMath.FixMul(GameConfig.Instance.Gravity, _chaseFrames * 1000L);
        // Limits the change to one step without overshooting: from height 1000 with step 200, a
        // goal of 5000 gives 1200 and a goal of 1100 gives 1100.
        Entity.Transform2D.HeightPos = FixedMath.Clamp(height, currentHeight - step, currentHeight + step);
    }

    private void FlyToEnd()
    {
        Move!.MoveToPosition(_endPos);
        if (Entity.Transform2D.Pos.Distance(_endPos) < ArriveDist)
            ProcessExplode(null);
    }
}
