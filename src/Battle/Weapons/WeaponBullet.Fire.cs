/*
 * Creates and launches the bullets of one shot. EmitBullet picks a path by the type of the current
 * bullet: along a direction, at a position, at a unit, or without a target. Each path creates its
 * bullets with CreateBullet, passes on attributes of the unit and the weapon, and ends in Launch.
 * The returned count tells UpdateOneAttack whether the shot took place. The sweep angle is kept
 * between shots, so successive shots along a direction depend on each other.
 */
namespace Skirmish.Battle;

/// <content>Firing the bullets.</content>
public partial class WeaponBullet
{
    private const long FullTurn = 2 * FixedMath.Pi;

    // Reused for all bullets, so that firing allocates no memory.
    private readonly EntityCreateInfo _createInfo = new();

    // The current angle of the sweep over successive shots.
    private long _biasAngle;

    private long EmitOffset => FixedMath.FixMul(Entity.Transform2D.Scale, WeaponMeta.EmitOffset);

    /// <summary>Returns the number of bullets that should have been fired, including any that could not be created.</summary>
    private int EmitBullet()
    {
        var target = CurrentTarget?.Unit;
        // A bullet that follows a unit cannot be fired without one. The 0 makes UpdateOneAttack
        // skip the sound and the ammunition.
        return CurrentBulletInfo.BulletType switch
        {
            BulletType.Direction => EmitOnDirection(target == null ? FreeDirection() : PredictDirection(target)),
            BulletType.Unit => target == null ? 0 : EmitAtUnit(target),
            BulletType.Pos => target == null ? EmitAtAxis() : EmitAtPosOf(target),
            _ => EmitWithoutTarget(),
        };
    }

    private Vector2d FreeDirection() => Axis.NotZero() ? Axis.Normalized : Entity.Transform2D.Direction;

    /// <summary>
    /// Aims ahead of a moving target, using its velocity in the last frame. The offset starts at
    /// AtkPos, which is raised for bullets that hit the body, so the body center is the matching
    /// end point.
    /// </summary>
    private Vector2d PredictDirection(ComGameUnit target)
    {
        var transform = target.Entity.Transform2D;
        var bullet = CurrentBulletInfo;
        return ComDirectionBullet.GetPredictDir(
            (bullet.HitsBody ? transform.BodyCenterPos : transform.Pos) - AtkPos, transform.LastFrameVelocity, EmitOffset,
            bullet.Speed, bullet.ActiveDist, WeaponMeta.PredictRatio);
    }

    private int EmitOnDirection(Vector2d dir)
    {
        var count = CastCount;
        var height = CastHeight;
        var pos = Entity.Transform2D.Pos + dir.FixMul(EmitOffset);
        // Bullets that hit the body get their height as part of the 2D position, as in AtkPos. The
        // separate height is then 0, or it would count twice.
        if (CurrentBulletInfo.HitsBody)
        {
            pos.y += height;
            height = 0;
        }

        var angle = dir.ToAngle() + NextBias();
        // A single bullet flies straight along the angle. It must not reach EmitFan, which divides
        // by count - 1.
        if (count < 2)
        {
            for (var i = 0; i < count; i++)
                EmitOnAngle(pos, height, angle, null);
        }
        else
        {
            EmitFan(count, pos, height, angle);
        }

        PushBack(dir);
        return count;
    }

    private void EmitFan(int count, Vector2d pos, long height, long angle)
    {
        // Read directly instead of through CastAngle, which also contains the width of the sweep.
        // Three bullets over 60 degrees get a step of 30 and fly at -30, 0 and +30 around the
        // angle. Four over a full circle get a step of 90 and start at -180.
        var spread = AttrModifies[(int)WeaponAttrType.CastAngle].Value;

        // In a full circle, the last bullet would have the same direction as the first, so the spacing is smaller.
        var angleStep = spread < FullTurn ? spread / (count - 1) : spread / count;
        var first = angle - spread / 2;
        var halfGap = BulletFan.GetHalfGap(angle, WeaponMeta.Width, count);
        // One group is shared by all bullets of this fan. It stays null if the weapon does not
        // group them.
        var group = WeaponMeta.Group ? BulletGroup.Alloc() : null;
        // The factor places the bullets symmetrically around the center: for three it is -2, 0 and
        // 2, for two it is -1 and 1.
        for (var i = 0; i < count; i++)
            EmitOnAngle(pos + halfGap * (2 * i - count + 1), height, first + i * angleStep, group);
    }

    private void EmitOnAngle(Vector2d pos, long height, long angle, BulletGroup? group)
    {
        if (CreateBullet(pos, height, angle) is not { } bullet)
            return;

        Inherit(bullet, AttrType.BulletMoveSpeedRatio, AttrType.MoveSpeed);
        ApplyAttackRatio(bullet);
        Inherit(bullet, AttrType.AttackDistanceRatio, AttrType.AttackDistanceRatio);
        var data = BulletDynamicData.CreateBulletData(Entity, Vector2d.CreateRotation(angle));
        data.Group = group;
        Launch(bullet, data);
    }

    // The first shot is already one step into the sweep.
    private long NextBias()
    {
        // Below a full turn the sweep goes back and forth. With a width of 30 and a step of 10,
        // the stored angle runs 10, 20, 30, 40, 50, 0, which folds to 10, 20, 30, 20, 10, 0 and is
        // centered to -5, 5, 15, 5, -5, -15.
        var width = WeaponMeta.BiasAngle;
        if (width <= 0)
            return 0;

        _biasAngle += WeaponMeta.BiasStepAngle;
        // A full circle needs no way back, so the angle just wraps around and is shifted by half a
        // turn.
        if (width >= FullTurn)
        {
            _biasAngle %= width;
            return _biasAngle - FixedMath.Pi;
        }

        _biasAngle %= 2 * width;
        var angle = _biasAngle < width ? _biasAngle : 2 * width - _biasAngle;
        return angle - width / 2;
    }

    /// <summary>
    /// Recoil moves the unit against the shot. It is applied once per shot, not per bullet.
    /// </summary>
    private void PushBack(Vector2d dir)
    {
        if (WeaponMeta.BackOffset > 0)
            GaHitBack.Push(Entity, Entity, dir.FixMul(-WeaponMeta.BackOffset), WeaponMeta.BackTimeMs);
    }

    private int EmitAtPosOf(ComGameUnit target)
    {
        var transform = target.Entity.Transform2D;
        var bullet = CurrentBulletInfo;
        var start = Entity.Transform2D.Pos;
        start += (transform.Pos - start).GetNormalizeTo(WeaponMeta.EmitOffset);
        // Only thrown bullets have the flight times that this prediction needs. Others aim at the
        // present position.
        if (WeaponMeta.PredictRatio > 0 && bullet.BulletMeta is ResMetaThrowBullet thrown)
        {
            return EmitAtPos(start, ComPosBullet.GetPredictPos(
                start, transform.Pos, transform.LastFrameVelocity, thrown.MinThrowTimeMs, thrown.MaxThrowTimeMs,
                thrown.MaxDistance, WeaponMeta.PredictRatio));
        }

        var offset = transform.Pos - start;
        // A target out of reach is replaced by the point at maximum distance in its direction:
        // with a reach of 10 and a target at 14, the bullet lands at 10.
        return EmitAtPos(start, offset.Magnitude() > bullet.ActiveDist ? start + offset.GetNormalizeTo(bullet.ActiveDist) : transform.Pos);
    }

    // The length of the axis determines the distance.
    private int EmitAtAxis()
    {
        var axis = Axis.NotZero() ? Axis : Entity.Transform2D.Direction;
        var pos = Entity.Transform2D.Pos;
        // An axis of length 0.5 lands at half the cast distance, measured from the unit and not
        // from the emit position.
        return EmitAtPos(pos + axis.GetNormalizeTo(WeaponMeta.EmitOffset), pos + axis.FixMul(CastDistance));
    }

    private int EmitAtPos(Vector2d start, Vector2d target)
    {
        var count = CastCount;
        for (var i = 0; i < count; i++)
        {
            if (CreateBullet(start, CastHeight, 0) is not { } bullet)
                continue;

            ApplyAttackRatio(bullet);
            Launch(bullet, BulletDynamicData.CreateBulletData(Entity, target));
        }

        return count;
    }

    /// <summary>
    /// Fires one bullet whatever CastCount is, and reports 1 even if the creation failed, so the
    /// shot still uses ammunition.
    /// </summary>
    private int EmitAtUnit(ComGameUnit target)
    {
        if (CreateBullet(Entity.Transform2D.Pos, CastHeight, 0) is { } bullet)
        {
            Inherit(bullet, AttrType.BulletMoveSpeedRatio, AttrType.MoveSpeed);
            Inherit(bullet, AttrType.AttackDistanceRatio, AttrType.AttackDistanceRatio);
            ApplyAttackRatio(bullet);
            Launch(bullet, BulletDynamicData.CreateBulletData(Entity, target));
        }

        return 1;
    }

    private int EmitWithoutTarget()
    {
        CurrentTarget = null;
        var count = CastCount;
        for (var i = 0; i < count; i++)
        {
            if (CreateBullet(Entity.Transform2D.Pos, CastHeight, 0) is not { } bullet)
                continue;

            Inherit(bullet, AttrType.BulletMoveSpeedRatio, AttrType.MoveSpeed);
            Inherit(bullet, AttrType.AttackDistanceRatio, AttrType.AttackDistanceRatio);
            Launch(bullet, BulletDynamicData.CreateBulletData(Entity));
        }

        return count;
    }

    /// <summary>
    /// The shared info keeps its values between bullets. A field that is set for one kind of bullet
    /// must be set here for all, or it leaks into the next one. Null if the entity could not be
    /// created or has no bullet component.
    /// </summary>
    private ComBullet? CreateBullet(Vector2d pos, long height, long angle)
    {
        _createInfo.OwnerPlayer = Entity.OwnerPlayer;
        _createInfo.Owner = Entity;
        _createInfo.ResId = CurrentBulletInfo.BulletId;
        _createInfo.CampId = Entity.CampId;
        _createInfo.SkinId = Entity.SkinId;
        _createInfo.Pos = pos;
        _createInfo.HeightPos = height;
        _createInfo.Angle = angle;
        return Entity.GameContext.EntityMgr.CreateEntity(_createInfo)?.GetComponent<ComBullet>();
    }

    private void Launch(ComBullet bullet, in BulletDynamicData data)
    {
        bullet.InitBullet(data);
        if (Ctrl.AtkTriggers.Count > 0)
            bullet.AddAttackTriggers(Ctrl.AtkTriggers);
    }

    /// <summary>
    /// The weapon's attack value is a ratio with a base of FixedMath.One, so an unmodified weapon
    /// leaves the bullet as it is.
    /// </summary>
    private void ApplyAttackRatio(ComBullet bullet) =>
        Multiply(bullet, AttrType.AttackPointRatio, AttrModifies[(int)WeaponAttrType.AtkPoint].Value);

    private void Inherit(ComBullet bullet, AttrType from, AttrType to) => Multiply(bullet, to, Entity.Attr.GetAttrValue(from));

    private void Multiply(ComBullet bullet, AttrType attr, long ratio)
    {
        if (ratio != FixedMath.One)
            bullet.Entity.Attr.ChangeAttr(attr, AttrParam.Mul1, ratio, Entity, false);
    }
}
