namespace Skirmish.Battle;

/// <summary>A skill that fires bullets.</summary>
public abstract class BulletSkill : TimedSkill, IBulletSkill
{
    private readonly List<uint> _bulletBuffs = [];

    public uint BulletResId => Bullet.BulletId;
    public override CampTypeMask CampType => Bullet.BulletMeta?.TargetCamp ?? 0;
    public override UnitTypeFlag TargetType => Bullet.BulletMeta?.TargetType ?? 0;

    /// <summary>The impact radius of a thrown bullet, or the radius of the bullet itself.</summary>
    public override long CastRadius => AttrModifies[(int)SkillAttrType.CastRadius].GetValue(Bullet.Radius);

    protected WeaponBulletInfo Bullet { get; } = new();
    protected virtual uint BulletSkin => SkinId;

    /// <summary>The scale of the bullet increases with the skill's radius.</summary>
    protected virtual long BulletScale => AttrModifies[(int)SkillAttrType.CastRadius].GetValue(FixedMath.One);

    public void AddBulletBuff(uint resId) => _bulletBuffs.Add(resId);
    public void RemoveBulletBuff(uint resId) => _bulletBuffs.Remove(resId);

    /// <summary>Subclasses must call this in <c>OnInitialize</c>.</summary>
    protected void SetBullet(uint resId, long distance, int count)
    {
        _bulletBuffs.Clear();
        Bullet.Set(resId);
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(distance > 0 ? distance : Bullet.ActiveDist);
        AttrModifies[(int)SkillAttrType.CastCount].SetBaseVal(count);
    }

    protected virtual Entity? CreateBullet(Vector2d pos, long height, long angle)
    {
        var info = GetCreateInfo(BulletResId, BulletSkin);
        info.Scale = BulletScale;
        info.Pos = pos;
        info.HeightPos = height;
        info.Angle = angle;
        return Entity.GameContext.EntityMgr.CreateEntity(info);
    }

    /// <summary>Initializes the entity if it is a bullet. The bullet ignores the caster, unless that is the target.</summary>
    protected void Fire(Entity? bullet, Entity? target, Vector2d axis, long distance = 0) => bullet?.Bullet?.InitBullet(new()
    {
        Target = Bullet.BulletType == BulletType.Unit ? target?.Unit : null,
        TargetDirAxis = axis,
        IgnoreTarget = target == Entity ? null : Entity.Unit,
        AtkDistance = distance,
    });
}
