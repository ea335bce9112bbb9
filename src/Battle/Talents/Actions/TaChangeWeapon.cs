namespace Skirmish.Battle;

/// <summary>Replaces one of the unit's weapons.</summary>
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
