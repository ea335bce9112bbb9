namespace Skirmish.Battle;

/// <summary>Another weapon for one of the unit's.</summary>
[ResMeta(typeof(TaChangeWeaponMeta))]
public sealed class TaChangeWeapon : TalentAction<TaChangeWeaponMeta>
{
    protected override void Warmup(TaChangeWeaponMeta meta, uint skinId) => Warmupper.WarmupEquip(meta.WeaponId, skinId);

    protected override void OnInitialize() => Entity.WeaponCtrl?.ReplaceWeaponAtIndex(Meta.Slot, Meta.WeaponId);
}

public class TaChangeWeaponMeta
{
    public int Slot;
    [ResId(typeof(EquipmentRes))] public uint WeaponId;
}
