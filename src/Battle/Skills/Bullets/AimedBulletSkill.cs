namespace Skirmish.Battle;

/// <summary>Fires bullets where the player aims: a fan of bullets in a direction, or a single one at a unit or a position.</summary>
public abstract class AimedBulletSkill : BulletSkill
{
    public override CastType CastType => Bullet.BulletType switch
    {
        BulletType.Unit => CastType.Unit,
        BulletType.Direction => CastType.Direction,
        BulletType.Pos => CastType.Pos,
        _ => CastType.Self,
    };

    public override SkillInteractionType InteractionType => IsStraight ? SkillInteractionType.Body : SkillInteractionType.Foot;
    public override long CastHeight => FixedMath.FixMul(Entity.Transform2D.Scale, Meta.Height);
    public override long TotalWidth => Meta.Width;

    public override PhysicsLayer BlockMask =>
        Res.BlockMask != 0 ? Res.BlockMask
        : IsStraight ? Bullet.BlockMask
        : 0;

    protected bool IsStraight => Bullet.BulletType == BulletType.Direction;

    /// <summary>The distance from the caster at which a fan starts.</summary>
    protected virtual long Offset => 0;

    /// <summary>The distance that the bullets fly. 0 for the value of their record.</summary>
    protected virtual long FlightDistance => 0;

    /// <summary>All bullets of a fan together hit each unit only once.</summary>
    protected virtual bool SharesHits => false;

    private AimedBulletMeta Meta => (AimedBulletMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupEntity(Meta.BulletResId, skinId);
    }

    protected void SetBullet(long distance)
    {
        SetBullet(Meta.BulletResId, distance, Meta.BulletCount);
        AttrModifies[(int)SkillAttrType.CastAngle].SetBaseVal(Meta.Angle);
    }

    /// <param name="height">The height at which a single bullet starts.</param>
    protected void Shoot(long height)
    {
        if (CastCount < 1)
            return;

        var pos = Entity.Transform2D.Pos;
        switch (Bullet.BulletType)
        {
            case BulletType.Direction:
                FireFan(CastCount);
                PushBack();
                break;
            case BulletType.Unit when TargetEntity.Value is { Enabled: true } target:
                var start = pos + new Vector2d(0, height);
                var targetPos = target.Transform2D.Pos;
                Fire(CreateBullet(start, 0, (targetPos - start).ToAngle()), target, targetPos - pos, FlightDistance);
                break;
            case BulletType.Pos:
                Fire(CreateBullet(pos, height, (TargetPos - pos).ToAngle()), TargetEntity, TargetPos, FlightDistance);
                break;
        }
    }

    /// <summary>The outermost bullets of a fan fly along its edges.</summary>
    protected virtual BulletFan GetFan(int count) => new(-(CastAngle / 2), CastAngle / (count - 1));

    // Starts with the most clockwise bullet.
    private void FireFan(int count)
    {
        var aimAngle = TargetDir.ToAngle();
        var fan = count > 1 ? GetFan(count) : default;
        var halfGap = BulletFan.GetHalfGap(aimAngle, Meta.Width, count);
        var group = count > 1 && SharesHits ? BulletGroup.Alloc() : null;
        var start = Entity.Transform2D.Pos + new Vector2d(0, CastHeight) + TargetDir.FixMul(Offset);
        for (var i = 0; i < count; i++)
        {
            var angle = aimAngle + fan.First + i * fan.Step;
            CreateBullet(start + halfGap * (2 * i - count + 1), 0, angle)?.Bullet?.InitBullet(new BulletDynamicData
            {
                Group = group,
                AtkDistance = FlightDistance,
                TargetDirAxis = Vector2d.CreateRotation(angle),
            });
        }
    }

    private void PushBack()
    {
        if (Meta.BackOffset > 0)
            GaHitBack.Push(Entity, Entity, TargetDir.FixMul(-Meta.BackOffset), Meta.BackTimeMs);
    }
}

/// <summary>The bullets of a cast. Everything except the record and the height is only used for fans.</summary>
public abstract class AimedBulletMeta
{
    [ResId(typeof(EntityRes))] public uint BulletResId;
    public int BulletCount = 1;
    [FixedRad] public long Angle;
    public long Width;
    public long Height;

    /// <summary>The distance by which the caster is pushed back.</summary>
    public long BackOffset;
    public int BackTimeMs;
}
