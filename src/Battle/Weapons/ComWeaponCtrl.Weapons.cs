namespace Skirmish.Battle;

/// <content>Adding, removing and replacing weapons.</content>
public partial class ComWeaponCtrl
{
    public Weapon? AddWeapon(uint resId) => throw new NotSupportedException("ComWeaponCtrl.AddWeapon");
    public void RemoveWeapon(Weapon weapon) => throw new NotSupportedException("ComWeaponCtrl.RemoveWeapon");
    public void ReplaceWeaponAtIndex(int idx, uint weaponId) => throw new NotSupportedException("ComWeaponCtrl.ReplaceWeaponAtIndex");

    /// <summary>0 asks for the first weapon.</summary>
    public Weapon? GetWeaponByResId(uint resId) => throw new NotSupportedException("ComWeaponCtrl.GetWeaponByResId");
    public Weapon? GetWeaponByIndex(int idx) => throw new NotSupportedException("ComWeaponCtrl.GetWeaponByIndex");

    /// <summary>The highest priority is held; a revert takes back the replacement of the same weapon and priority.</summary>
    public void ReplaceWeapon(Weapon weapon, int priority) => throw new NotSupportedException("ComWeaponCtrl.ReplaceWeapon");
    public void RevertWeapon(Weapon weapon, int priority) => throw new NotSupportedException("ComWeaponCtrl.RevertWeapon");
    public void RefreshWeaponSelection() => throw new NotSupportedException("ComWeaponCtrl.RefreshWeaponSelection");
    public void ResetWeapon() => throw new NotSupportedException("ComWeaponCtrl.ResetWeapon");
}
