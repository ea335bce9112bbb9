namespace Skirmish.Battle;

/// <summary>Fires bullets.</summary>
[ResMeta(typeof(WeaponBulletMeta))]
public partial class WeaponBullet : Weapon
{
    public WeaponBulletMeta WeaponMeta => (WeaponBulletMeta)BaseWeaponMeta;
    public ResMetaBullet? BulletMeta => throw new NotSupportedException("WeaponBullet.BulletMeta");

    public override WeaponCastType CastType => throw new NotSupportedException("WeaponBullet.CastType");
    public override long CastDistance => throw new NotSupportedException("WeaponBullet.CastDistance");

    /// <summary>The next shots use this bullet.</summary>
    public void SetSpecialBullet(uint bulletId, int count) => throw new NotSupportedException("WeaponBullet.SetSpecialBullet");
}
