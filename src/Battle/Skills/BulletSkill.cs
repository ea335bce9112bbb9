namespace Skirmish.Battle;

/// <summary>A skill that fires bullets.</summary>
public abstract class BulletSkill : Skill, IBulletSkill
{
    private readonly List<uint> _bulletBuffs = [];

    public virtual uint BulletResId { get; protected set; }
    public override long CastRadius => throw new NotSupportedException("BulletSkill.CastRadius");

    public virtual void AddBulletBuff(uint resId) => _bulletBuffs.Add(resId);
    public virtual void RemoveBulletBuff(uint resId) => _bulletBuffs.Remove(resId);

    protected override void OnInitialize() => _bulletBuffs.Clear();
}
