namespace Skirmish.Battle;

/// <content>Which weapons the unit has, and which one it holds.</content>
public partial class ComWeaponCtrl
{
    private readonly ReplaceStack<Weapon> _replacements = new();

    public List<Weapon> WeaponList { get; } = [];
    public Weapon? DefaultWeapon => GetWeaponByIndex(0);
    public Weapon? CurrentWeapon { get; private set; }

    public Weapon? AddWeapon(uint resId)
    {
        var weapon = CreateWeapon(resId);
        if (weapon != null)
            WeaponList.Add(weapon);

        return weapon;
    }

    public void RemoveWeapon(Weapon weapon)
    {
        if (WeaponList.Remove(weapon))
            weapon.Uninitialize();
    }

    public void ReplaceWeaponAtIndex(int idx, uint weaponId)
    {
        if (GetWeaponByIndex(idx) is not { } old || CreateWeapon(weaponId) is not { } weapon)
            return;

        if (old == CurrentWeapon)
        {
            LayDown(old);
            CurrentWeapon = null;
        }

        WeaponList[idx] = weapon;
        old.Uninitialize();
        RefreshWeaponSelection();
    }

    /// <summary>0 asks for the first weapon.</summary>
    public Weapon? GetWeaponByResId(uint resId)
    {
        foreach (var weapon in WeaponList)
        {
            if (resId == 0 || weapon.ResId == resId)
                return weapon;
        }

        return null;
    }

    public Weapon? GetWeaponByIndex(int idx) => (uint)idx < (uint)WeaponList.Count ? WeaponList[idx] : null;

    /// <summary>The highest priority is held; a revert takes back the replacement of the same weapon and priority.</summary>
    public void ReplaceWeapon(Weapon weapon, int priority)
    {
        if (_replacements.Push(weapon, priority))
            RefreshWeaponSelection();
    }

    public void RevertWeapon(Weapon weapon, int priority)
    {
        while (_replacements.Remove(weapon, priority))
        {
        }

        if (weapon == CurrentWeapon)
            RefreshWeaponSelection();
    }

    public void RefreshWeaponSelection()
    {
        var weapon = _replacements.Top ?? DefaultWeapon;
        if (weapon == CurrentWeapon)
            return;

        var old = CurrentWeapon;
        LayDown(old);
        CurrentWeapon = weapon;
        if (weapon != null)
        {
            weapon.IsEquipped = true;
            if (!EnableAutoAttack)
                PassInput();
        }

        WeaponChangeCallback?.Invoke(this, old, weapon);
    }

    public void ResetWeapon()
    {
        foreach (var weapon in WeaponList)
            weapon.Refresh();
    }

    private Weapon? CreateWeapon(uint resId)
    {
        var res = ResMetaManager<EquipmentRes>.Instance.GetRes(resId);
        if (TypeFactory.CreateInstance(res?.Type) is not Weapon weapon)
            return null;

        weapon.Initialize(Entity, res!);
        return weapon;
    }

    private static void LayDown(Weapon? weapon)
    {
        if (weapon == null)
            return;

        weapon.IsPressed = false;
        weapon.IsEquipped = false;
    }
}
