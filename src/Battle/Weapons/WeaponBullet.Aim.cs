namespace Skirmish.Battle;

/// <content>Finding the target of an aim.</content>
public partial class WeaponBullet
{
    private long _aimHalfAngleCos;

    public override Entity? FindTarget(Vector2d axis)
    {
        var type = CurrentBulletInfo.BulletType;
        if (type == BulletType.None)
            return null;

        if (axis.IsZero())
            return SelectNearestTarget()?.Entity;

        return type == BulletType.Direction ? FindOnDirection(axis.Normalized) : FindAtPoint(axis);
    }

    // Returns the entity closest to the direction of the aim. The first one if several are equal.
    private Entity? FindOnDirection(Vector2d dir)
    {
        var candidates = GetCandidates();
        Entity? chosen = null;
        var best = -2 * FixedMath.One;
        foreach (var ent in candidates)
        {
            if (!IsCandidate(ent, dir, out var cos) || cos <= best)
                continue;

            if (IsBehindBlock(ent))
                continue;

            best = cos;
            chosen = ent;
        }

        candidates.RecycleToObjectPool();
        return chosen;
    }

    // Returns the entity closest to the point of the aim. The first one if several are equal.
    private Entity? FindAtPoint(Vector2d axis)
    {
        var point = Entity.Transform2D.Pos + axis.FixMul(CastDistance);
        var dir = axis.Normalized;
        var candidates = GetCandidates();
        Entity? chosen = null;
        var best = long.MaxValue;
        foreach (var ent in candidates)
        {
            if (!IsCandidate(ent, dir, out _))
                continue;

            // Thrown bullets fly over walls, but homing ones do not.
            var distance = ent.Transform2D.Pos.FastDistance(point);
            if (distance >= best || CastType == WeaponCastType.Unit && IsBehindBlock(ent))
                continue;

            best = distance;
            chosen = ent;
        }

        candidates.RecycleToObjectPool();
        return chosen;
    }

    private bool IsBehindBlock(Entity ent) =>
        _bulletInfo.BlockMask != 0 && IsBlocked(AtkPos, ent.Transform2D.Pos, PhysicsLayer.BulletBlock);

    private List<Entity> GetCandidates() => Collisions.GetObjectsIncircle<Entity>(
        AtkPos, CastDistance, Camp, CampCheckType.All, (uint)CurrentBulletInfo.Mask);

    /// <summary>Close units count in all directions. Others must be within the cone of the aim.</summary>
    private bool IsCandidate(Entity ent, Vector2d dir, out long cos)
    {
        cos = 0;
        if (ent == Entity || !Entity.CheckSelection(ent) || !IsTargetKind(ent))
            return false;

        var offset = ent.Transform2D.Pos - AtkPos;
        var distance = offset.Magnitude();
        cos = FixedMath.FixDiv(dir.Dot(offset), distance);
        return distance < GameConfig.Instance.WeaponAutoAimDist || cos > _aimHalfAngleCos;
    }
}
