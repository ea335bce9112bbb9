namespace Skirmish.Battle;

/// <summary>Automatically finds targets around the caster, and fires a bullet at each. The aim leads moving targets.</summary>
public abstract class AutoBulletSkill : BulletSkill
{
    private readonly PoolObjectHandleList<Entity> _targetList = [];

    protected abstract long PredictRatio { get; }

    /// <summary>
    /// For thrown bullets, the maximum distance of the throw. For others, how far a target is assumed to move if the point where the bullet
    /// meets it cannot be calculated.
    /// </summary>
    protected abstract long MaxLeadDistance { get; }
    protected virtual long EmitHeight => 0;

    /// <summary>Stores the targets for the next shots. Returns false if there are none.</summary>
    protected bool FindTargets() => FindTargets(_targetList, CastRadius, true);

    protected override void Act()
    {
        var count = Math.Min(CastCount, _targetList.Count);
        for (var i = 0; i < count; i++)
        {
            if (_targetList[i] is { } target)
                ShootAt(target);
        }

        _targetList.Clear();
    }

    private void ShootAt(Entity target)
    {
        if (Bullet.BulletType == BulletType.None)
            return;

        var bullet = CreateBullet(Entity.Transform2D.Pos, EmitHeight, 0);
        if (Bullet.BulletType == BulletType.Direction)
            bullet?.Bullet?.InitBullet(new BulletDynamicData { TargetDirAxis = GetAxis(target.Transform2D) });
        else
            Fire(bullet, target, GetAxis(target.Transform2D));
    }

    private Vector2d GetAxis(ComTransform2D target)
    {
        var pos = Entity.Transform2D.Pos;
        return Bullet.BulletType switch
        {
            BulletType.Direction => ComDirectionBullet.GetPredictDir(
                target.Pos - pos, target.LastFrameVelocity, Bullet.Speed, MaxLeadDistance, PredictRatio),
            BulletType.Pos when Bullet.BulletMeta is ResMetaThrowBullet thrown => ComPosBullet.GetPredictPos(
                pos, target.Pos, target.LastFrameVelocity, thrown.MinThrowTimeMs, thrown.MaxThrowTimeMs, MaxLeadDistance, PredictRatio),
            BulletType.Pos => target.Pos,
            _ => target.Pos - pos,
        };
    }
}
