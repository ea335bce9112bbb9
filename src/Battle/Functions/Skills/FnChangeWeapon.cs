/*
 * Looks up a weapon by its id among those of the selected entity and requests the switch with the
 * configured priority.
 */
namespace Skirmish.Battle;

/// <summary>Makes an entity switch to another one of its weapons.</summary>
[ResMeta(typeof(FnChangeWeaponMeta))]
public sealed class FnChangeWeapon : Function<FnChangeWeaponMeta>
{
    protected override bool Exec(FnChangeWeaponMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target)?.WeaponCtrl is not { } weapons)
            return false;

        // If the lookup finds no weapon, the switch is skipped but the result is still true.
        if (weapons.GetWeaponByResId(meta.WeaponId) is { } weapon)
            weapons.ReplaceWeapon(weapon, meta.Priority);

        return true;
    }
}

public class FnChangeWeaponMeta
{
    public EntitySelection TargetType = EntitySelection.Target;

    /// <summary>0 for the first weapon.</summary>
    [ResId(typeof(EquipmentRes))] public uint WeaponId;
    public int Priority;
}
