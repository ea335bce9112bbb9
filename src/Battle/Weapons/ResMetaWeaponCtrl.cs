namespace Skirmish.Battle;

public class ResMetaWeaponCtrl
{
    public uint[] WeaponList = [];
}
