namespace Skirmish.Battle;

/// <content>Which weapons the unit has, and which one it holds.</content>
public partial class ComWeaponCtrl
{
    // The highest priority first, the newest of equals first.
    private readonly List<WeaponReplaceData> _replaceDatas = [];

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
        var place = 0;
        while (place < _replaceDatas.Count && _replaceDatas[place].Priority > priority)
            place++;

        var data = ObjectPool<WeaponReplaceData>.DefaultAlloc();
        data.Weapon = weapon;
        data.Priority = priority;
        _replaceDatas.Insert(place, data);
        if (place == 0)
            RefreshWeaponSelection();
    }

    public void RevertWeapon(Weapon weapon, int priority)
    {
        for (var i = _replaceDatas.Count - 1; i >= 0; i--)
        {
            if (_replaceDatas[i].Weapon == weapon && _replaceDatas[i].Priority == priority)
                RemoveReplacement(i);
        }

        if (weapon == CurrentWeapon)
            RefreshWeaponSelection();
    }

    public void RefreshWeaponSelection()
    {
        var weapon = _replaceDatas.Count > 0 ? _replaceDatas[0].Weapon : DefaultWeapon;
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

    private void ClearReplacements()
    {
        for (var i = _replaceDatas.Count - 1; i >= 0; i--)
            RemoveReplacement(i);
    }

    private void RemoveReplacement(int index)
    {
        var data = _replaceDatas[index];
        _replaceDatas.RemoveAt(index);
        data.Weapon = null!;
        ObjectPool<WeaponReplaceData>.DefaultRecycle(data);
    }
}
