namespace Skirmish.Battle;

/// <summary>A skill that fires bullets.</summary>
public abstract class BulletSkill : TimedSkill, IBulletSkill
{
    private readonly List<uint> _bulletBuffs = [];

    public virtual uint BulletResId { get; protected set; }

    /// <summary>Where the bullet lands, or its own size.</summary>
    public override long CastRadius
    {
        get
        {
            var thrown = ComBase.GetComMeta<ResMetaThrowBullet>(BulletResId);
            return AttrModifies[(int)SkillAttrType.CastRadius].GetValue(
                thrown?.TargetEffectRadius ?? ComPhysics2D.GetPhysicsRadius(BulletResId));
        }
    }

    public virtual void AddBulletBuff(uint resId) => _bulletBuffs.Add(resId);
    public virtual void RemoveBulletBuff(uint resId) => _bulletBuffs.Remove(resId);

    protected override void OnInitialize() => _bulletBuffs.Clear();

    /// <summary>The bullet grows with the skill's radius. None when the record is no bullet.</summary>
    protected ComBullet? CreateBullet(Vector2d pos, long height, long angle) => Entity.GameContext.EntityMgr.CreateEntity(new()
    {
        OwnerPlayer = Entity.OwnerPlayer,
        Owner = Entity,
        ResId = BulletResId,
        SkinId = SkinId,
        CampId = Entity.CampId,
        Scale = AttrModifies[(int)SkillAttrType.CastRadius].GetValue(FixedMath.One),
        Pos = pos,
        HeightPos = height,
        Angle = angle,
    })?.GetComponent<ComBullet>();
}
