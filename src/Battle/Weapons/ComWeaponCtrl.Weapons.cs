namespace Skirmish.Battle;

/// <content>Which weapons the unit has, and which one it holds.</content>
public partial class ComWeaponCtrl
{
    private readonly ReplaceStack<Weapon> _replacements = new();

    // A weapon may be taken away by what its own attack does.
    private readonly List<Weapon> _toRemove = new(InitialCapacity.Small);
    private readonly List<Weapon> _toRefresh = new(InitialCapacity.Small);

    public List<Weapon> WeaponList { get; } = new(InitialCapacity.Small);
    public Weapon? DefaultWeapon => GetWeaponByIndex(0);
    public Weapon? CurrentWeapon { get; private set; }

    private Weapon? ChosenWeapon => _replacements.Top ?? DefaultWeapon;

    public Weapon? AddWeapon(uint resId)
    {
        var weapon = CreateWeapon(resId);
        if (weapon != null)
            WeaponList.Add(weapon);

        return weapon;
    }

    public void RemoveWeapon(Weapon weapon)
    {
        if (!_updates.Remove(WeaponList, weapon))
            return;

        // Others may have lent it as well.
        _replacements.RemoveAll(weapon);
        if (weapon == CurrentWeapon)
            RefreshWeaponSelection();
        Discard(weapon);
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
        _replacements.Exchange(old, weapon);
        old.Successor = weapon;
        Discard(old);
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
        // Some ask in every frame. It counts once, as a revert takes back all of it.
        _replacements.Remove(weapon, priority);
        if (_replacements.Push(weapon, priority))
            RefreshWeaponSelection();
    }

    public void RevertWeapon(Weapon weapon, int priority)
    {
        _replacements.Remove(weapon, priority);
        if (weapon == CurrentWeapon)
            RefreshWeaponSelection();
    }

    /// <summary>Has the unit hold a weapon for a while: one that it has, or a new one. None when there is no such weapon.</summary>
    public Weapon? Lend(uint resId, bool create, int priority)
    {
        var weapon = create ? AddWeapon(resId) : GetWeaponByResId(resId);
        if (weapon != null)
            ReplaceWeapon(weapon, priority);

        return weapon;
    }

    public void TakeBack(Weapon weapon, bool created, int priority)
    {
        weapon = weapon.Latest;
        RevertWeapon(weapon, priority);
        if (created)
            RemoveWeapon(weapon);
    }

    public void RefreshWeaponSelection()
    {
        var old = CurrentWeapon;
        if (ChosenWeapon == old)
            return;

        // The attack that ends here may have changed the choice.
        LayDown(old);
        if (CurrentWeapon != old)
            return;

        var weapon = CurrentWeapon = ChosenWeapon;
        if (weapon != null)
        {
            weapon.IsEquipped = true;
            if (!EnableAutoAttack)
                PassInput();
        }

        WeaponChangeCallback.Raise(this, old, weapon);
    }

    public void ResetWeapon()
    {
        // An attack that ends may end the buff that lent the weapon.
        _toRefresh.AddRange(WeaponList);
        foreach (var weapon in _toRefresh)
            weapon.Refresh();

        _toRefresh.Clear();
    }

    private Weapon? CreateWeapon(uint resId)
    {
        var res = ResMetaManager<EquipmentRes>.Instance.GetRes(resId);
        var weapon = Weapon.Alloc(res?.Type);
        weapon?.Initialize(Entity, res!);
        return weapon;
    }

    private void Discard(Weapon weapon)
    {
        weapon.IsEquipped = false;
        _toRemove.Add(weapon);
    }

    private void DestroyRemovedWeapons()
    {
        // By index: a weapon may take others with it.
        for (var i = 0; i < _toRemove.Count; i++)
            _toRemove[i].Uninitialize();

        foreach (var weapon in _toRemove)
        {
            // Somebody may still find the successor through it.
            if (weapon.Latest == weapon)
                Weapon.Recycle(weapon);
        }

        _toRemove.Clear();
    }

    private static void LayDown(Weapon? weapon)
    {
        if (weapon == null)
            return;

        weapon.IsPressed = false;
        weapon.IsEquipped = false;
    }
}
