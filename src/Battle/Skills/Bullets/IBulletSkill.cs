namespace Skirmish.Battle;

/// <summary>A skill that fires bullets.</summary>
public interface IBulletSkill
{
    uint BulletResId { get; }
    void AddBulletBuff(uint resId);
    void RemoveBulletBuff(uint resId);
}
