namespace Skirmish.Battle;

/// <content>The unit's weapons, and the selection of the current one.</content>
public partial class ComWeaponCtrl
{
    private readonly ReplaceStack<Weapon> _replacements = new();

    // Destroyed after the update, because a weapon may be removed during its own attack.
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

        // Several effects may have selected this weapon.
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
            Unequip(old);
            CurrentWeapon = null;
        }

        WeaponList[idx] = weapon;
        _replacements.Exchange(old, weapon);
        old.Successor = weapon;
        Discard(old);
        RefreshWeaponSelection();
    }

    /// <summary>Returns the first weapon with this record id. 0 for the first of all.</summary>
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

    /// <summary>Temporarily selects a weapon. The highest priority is used. A revert with the same weapon and priority ends it.</summary>
    public void ReplaceWeapon(Weapon weapon, int priority)
    {
        // Some callers request this in every frame. Only one entry is kept, because a single revert must remove it.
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

    /// <summary>Temporarily selects a weapon: a new one, or one that the unit already has. Returns null if there is none.</summary>
    public Weapon? ReplaceTemporarily(uint resId, bool create, int priority)
    {
        var weapon = create ? AddWeapon(resId) : GetWeaponByResId(resId);
        if (weapon != null && _replacements.Push(weapon, priority))
            RefreshWeaponSelection();

        return weapon;
    }

    public void EndReplacement(Weapon weapon, bool created, int priority)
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

        // Ending the attack may have changed the selection.
        Unequip(old);
        if (CurrentWeapon != old)
            return;

        var weapon = CurrentWeapon = ChosenWeapon;
        if (weapon != null)
        {
            weapon.IsEquipped = true;
            if (!EnableAutoAttack)
                ApplyInput();
        }

        WeaponChangeCallback.Raise(this, old, weapon);
    }

    public void ResetWeapon()
    {
        // Ending an attack may end the buff that has added the weapon, so iterate over a copy.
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
        // Uses an index, because destroying a weapon may remove others.
        for (var i = 0; i < _toRemove.Count; i++)
            _toRemove[i].Uninitialize();

        foreach (var weapon in _toRemove)
        {
            // A replaced weapon is not recycled, because callers may still need it to find its successor.
            if (weapon.Latest == weapon)
                Weapon.Recycle(weapon);
        }

        _toRemove.Clear();
    }

    private static void Unequip(Weapon? weapon)
    {
        if (weapon == null)
            return;

        weapon.IsPressed = false;
        weapon.IsEquipped = false;
    }
}
