namespace Skirmish.Battle;

/// <summary>Gives the owner another weapon, optionally only for a number of attacks.</summary>
[ResMeta(typeof(BaChangeWeaponMeta))]
public sealed class BaChangeWeapon : BuffAction<BaChangeWeaponMeta>
{
    private readonly Action<Weapon, bool> _onAttackEnd;
    private Weapon? _weapon;
    private int _atkCnt;

    public BaChangeWeapon() => _onAttackEnd = OnAttackEnd;

    public override void OnRefresh() => _atkCnt = 0;

    protected override void OnStart()
    {
        _atkCnt = 0;
        Owner.WeaponCtrl?.StopOneAttackCallback += _onAttackEnd;
        _weapon = Owner.WeaponCtrl?.ReplaceTemporarily(Meta.WeaponId, Meta.Create, Meta.Priority);
    }

    protected override void OnStop()
    {
        Owner.WeaponCtrl?.StopOneAttackCallback -= _onAttackEnd;
        if (_weapon != null)
            Owner.WeaponCtrl?.EndReplacement(_weapon, Meta.Create, Meta.Priority);

        _weapon = null;
    }

    private void OnAttackEnd(Weapon weapon, bool finished)
    {
        if (IsActive && finished && weapon == _weapon?.Latest && ++_atkCnt == Meta.AttackCnt)
            EndBuff();
    }
}

public class BaChangeWeaponMeta
{
    /// <summary>0 for the first weapon of the unit.</summary>
    [ResId(typeof(EquipmentRes))] public uint WeaponId;
    public bool Create;
    public int Priority = 1;

    /// <summary>The buff ends after this many finished attacks. 0 for no limit.</summary>
    public int AttackCnt;
}
