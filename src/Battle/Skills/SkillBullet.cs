/*
 * Turns a cast into bullets whose kind is read from the bullet's own record. OnInitialize looks
 * that record up, derives the cast type from it and sets the base values for distance, count and
 * angle. Act then fires a fan, at a unit or at a place, and runs the functions of the skill record
 * in every case. Only the fan pushes the caster back.
 */
namespace Skirmish.Battle;

/// <summary>Fires a fan of bullets, or one at a unit or a place; the bullet's kind decides which.</summary>
[ResMeta(typeof(SkillBulletMeta))]
public sealed class SkillBullet : BulletSkill
{
    private const long FullTurn = 2 * FixedMath.Pi;

    /// <summary>
    /// Set in OnInitialize; CampType, TargetType and BlockMask read it, so they cannot be used
    /// earlier.
    /// </summary>
    private ResMetaBullet _bulletMeta = null!;
    private CastType _castType = CastType.Self;

    public override CastType CastType => _castType;
    public override CampTypeMask CampType => _bulletMeta.TargetCamp;
    public override UnitTypeFlag TargetType => _bulletMeta.TargetType;
    public override SkillInteractionType InteractionType => IsStraight ? SkillInteractionType.Body : SkillInteractionType.Foot;
    public override long CastHeight => IsStraight ? Height : 0;
    public override long TotalWidth => Meta.Width;

    public override PhysicsLayer BlockMask
    {
        get
        {
            // A mask in the skill record wins. Otherwise only straight bullets that do not pass
            // through blocks are stopped by anything.
            if (Res.BlockMask != 0)
                return Res.BlockMask;

            return IsStraight && !_bulletMeta.CheckFlag(BulletFlag.HitThroughBlock) ? PhysicsLayer.BulletBlock : 0;
        }
    }

    protected override int TimeMs => Meta.TimeMs;
    protected override int DelayMs => Meta.EmitDelayMs;
    protected override bool PausesAttack => true;
    protected override bool IsInterrupted => Entity.Abnormity.Check(EntityAbnormityType.ForbidSkill);

    private SkillBulletMeta Meta => (SkillBulletMeta)Res.Meta!;
    private bool IsStraight => _castType == CastType.Direction;
    private long Height => FixedMath.FixMul(Entity.Transform2D.Scale, Meta.Height);

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        // Reads the record from the argument, because Res need not hold it any more once the base
        // call has returned.
        Warmupper.WarmupEntity(((SkillBulletMeta)res.Meta!).BulletResId, skinId);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        BulletResId = Meta.BulletResId;
        _bulletMeta = (ResMetaBullet)ComBase.GetComRes(BulletResId, typeof(ComBullet))!.Meta!;
        // Any other kind becomes Self, for which Act creates no bullet but still runs Funcs.
        _castType = _bulletMeta.BulletType switch
        {
            BulletType.Unit => CastType.Unit,
            BulletType.Direction => CastType.Direction,
            BulletType.Pos => CastType.Pos,
            _ => CastType.Self,
        };
        // A distance of 0 or less in the skill record falls back to the maximum of the bullet.
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Distance > 0 ? Meta.Distance : _bulletMeta.MaxDistance);
        AttrModifies[(int)SkillAttrType.CastCount].SetBaseVal(Meta.BulletCount);
        AttrModifies[(int)SkillAttrType.CastAngle].SetBaseVal(Meta.Angle);
    }

    protected override void Act()
    {
        if (CastCount >= 1)
        {
            if (_castType == CastType.Direction)
                FireFan(CastCount);
            else if (_castType == CastType.Unit)
                FireAtUnit();
            else if (_castType == CastType.Pos)
                FireAtPos();
        }

        Exec(Meta.Funcs);
    }

    // From the one furthest clockwise on.
    private void FireFan(int count)
    {
        var aim = TargetDir.ToAngle();
        var (first, step) = count > 1 ? GetSpread(aim, count) : (aim, 0);
        // Half the gap between neighbours, because the factor in the loop grows by 2. With a width
        // of 600 and 3 bullets it is 150, and the factors -2, 0 and 2 give offsets of -300, 0 and
        // 300. A single bullet must skip this, as count - 1 would be 0.
        var sideStep = count > 1 ? Vector2d.CreateRotation(aim + FixedMath.Pi / 2).FixMul(Meta.Width / (count - 1) / 2) : Vector2d.Zero;
        var group = count > 1 && Meta.Group ? BulletGroup.Alloc() : null;
        var start = Entity.Transform2D.Pos + new Vector2d(0, Height) + TargetDir.FixMul(Meta.Offset);
        for (var i = 0; i < count; i++)
        {
            var angle = first + i * step;
            CreateBullet(start + sideStep * (2 * i - count + 1), 0, angle)?.InitBullet(new BulletDynamicData
            {
                Group = group,
                AtkDistance = CastDistance,
                TargetDirAxis = Vector2d.CreateRotation(angle),
            });
        }

        PushBack();
    }

    /// <summary>Up to a full turn the outermost bullets lie on its edges; a full circle is spaced evenly.</summary>
    private (long First, long Step) GetSpread(long aim, int count)
    {
        var spread = CastAngle;
        var step = spread / (count - 1);
        // The gap left behind the caster must be at least one step. Four bullets over 270 degrees
        // have steps of 90 and a gap of 90, so they just pass and start at aim - 135.
        if (spread + step <= FullTurn)
            return (aim - spread / 2, step);

        // Over 360 degrees, steps of 120 would put the first and the last of four bullets on the
        // same line. Dividing by the count gives 90, so they fly at aim - 135, - 45, + 45 and +
        // 135.
        step = spread / count;
        return (aim + step / 2 - FixedMath.Pi, step);
    }

    private void PushBack()
    {
        if (Meta.BackOffset <= 0)
            return;

        Entity.GameContext.AddAction<GaHitBack>(new GaHitBackParam
        {
            Source = Entity,
            Entity = Entity,
            Offset = TargetDir.FixMul(-Meta.BackOffset),
            TimeMs = Meta.BackTimeMs,
        });
    }

    private void FireAtUnit()
    {
        // The handle may no longer lead to an enabled entity; then no bullet is created.
        if (TargetEntity.Value is not { Enabled: true } target)
            return;

        var pos = Entity.Transform2D.Pos + new Vector2d(0, Height);
        // The caster is passed as the unit to ignore unless it is the target itself. The distance
        // comes straight from the record, so changes to the CastDistance attribute do not reach
        // it.
        CreateBullet(pos, 0, (target.Transform2D.Pos - pos).ToAngle())?.InitBullet(new BulletDynamicData
        {
            Target = target.Unit,
            TargetDirAxis = target.Transform2D.Pos - Entity.Transform2D.Pos,
            IgnoreTarget = target == Entity ? null : Entity.Unit,
            AtkDistance = Math.Max(0, Meta.Distance),
        });
    }

    private void FireAtPos()
    {
        var pos = Entity.Transform2D.Pos;
        // TargetDirAxis carries the target position itself here, not a direction, and the height
        // is passed separately instead of being added to the position.
        CreateBullet(pos, Height, (TargetPos - pos).ToAngle())?.InitBullet(new BulletDynamicData
        {
            TargetDirAxis = TargetPos,
            IgnoreTarget = TargetEntity.Value == Entity ? null : Entity.Unit,
            AtkDistance = Math.Max(0, Meta.Distance),
        });
    }
}
