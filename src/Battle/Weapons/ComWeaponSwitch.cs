namespace Skirmish.Battle;

/// <summary>Selects a certain weapon while that weapon can find a target, for example a weapon for close range.</summary>
[ResMeta(typeof(WeaponSwitchResMeta))]
[RequireCom(typeof(ComWeaponCtrl))]
public sealed class ComWeaponSwitch : ComBase<WeaponSwitchResMeta>, IFrameUpdator
{
    private Weapon? _weapon;
    private bool _replaced;

    public void UpdateFrame()
    {
        _weapon = _weapon?.Latest;
        if (_weapon == null || _weapon.CanFindTarget == _replaced)
            return;

        _replaced = !_replaced;
        if (_replaced)
            Entity.WeaponCtrl!.ReplaceWeapon(_weapon, Meta.Priority);
        else
            Entity.WeaponCtrl!.RevertWeapon(_weapon, Meta.Priority);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo) =>
        (_weapon, _replaced) = (Entity.WeaponCtrl?.GetWeaponByResId(Meta.Id), false);

    protected override void OnUninitialize()
    {
        if (_replaced)
            Entity.WeaponCtrl?.RevertWeapon(_weapon!.Latest, Meta.Priority);
        _weapon = null;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
}
