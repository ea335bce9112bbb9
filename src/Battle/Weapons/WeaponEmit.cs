namespace Skirmish.Battle;

/// <summary>Hits all along its rays while it is pressed.</summary>
[ResMeta(typeof(WeaponEmitMeta))]
public partial class WeaponEmit : Weapon
{
    public override WeaponCastType CastType => WeaponCastType.Direction;
    public override long CastDistance => throw new NotSupportedException("WeaponEmit.CastDistance");
}
