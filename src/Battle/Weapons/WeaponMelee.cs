namespace Skirmish.Battle;

/// <summary>Swings at what stands near, one trick after the other.</summary>
[ResMeta(typeof(WeaponMeleeMeta))]
public partial class WeaponMelee : Weapon
{
    public override WeaponCastType CastType => WeaponCastType.Direction;
    public override long CastDistance => throw new NotSupportedException("WeaponMelee.CastDistance");
}
