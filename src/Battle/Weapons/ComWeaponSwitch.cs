namespace Skirmish.Battle;

/// <summary>Has its entity hold a certain weapon for as long as that finds a target: one for close range, for instance.</summary>
[ResMeta(typeof(WeaponSwitchResMeta))]
[RequireCom(typeof(ComWeaponCtrl))]
public sealed class ComWeaponSwitch : ComBase, IFrameUpdator
{
    private Weapon? _weapon;
    private int _priority;
    private bool _replaced;

    public void UpdateFrame()
    {
        if (_weapon == null || _weapon.CanFindTarget == _replaced)
            return;

        _replaced = !_replaced;
        if (_replaced)
            Entity.WeaponCtrl!.ReplaceWeapon(_weapon, _priority);
        else
            Entity.WeaponCtrl!.RevertWeapon(_weapon, _priority);
    }

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo)
    {
        var meta = (WeaponSwitchResMeta)resMeta!;
        (_weapon, _priority, _replaced) = (Entity.WeaponCtrl?.GetWeaponByResId(meta.Id), meta.Priority, false);
    }

    protected override void OnUninitialize()
    {
        if (_replaced)
            Entity.WeaponCtrl?.RevertWeapon(_weapon!, _priority);
        _weapon = null;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);
}
