namespace Skirmish.Battle;

/// <summary>Changes the weapon of a unit while the clip runs, to one that it has or to a new one.</summary>
[ResMeta(typeof(FcChangeWeaponMeta))]
public sealed class FcChangeWeapon : FunctionClip<FcChangeWeapon, FcChangeWeaponMeta>
{
    private Weapon? _weapon;

    private ComWeaponCtrl? Weapons => Meta.Target.GetEntity(Param)?.WeaponCtrl;

    public override void OnStart() => _weapon = Weapons?.ReplaceTemporarily(Meta.WeaponId, Meta.Create, Meta.Priority);

    public override void OnStop()
    {
        if (_weapon != null)
            Weapons?.EndReplacement(_weapon, Meta.Create, Meta.Priority);

        _weapon = null;
    }

    protected override void Warmup(FcChangeWeaponMeta meta, uint skinId) => Warmupper.WarmupEquip(meta.WeaponId, skinId);
}

public class FcChangeWeaponMeta
{
    public FsParamIndex Target;

    /// <summary>0 for the unit's first weapon.</summary>
    [ResId(typeof(EquipmentRes))] public uint WeaponId;
    public bool Create;
    public int Priority = 1;
}
