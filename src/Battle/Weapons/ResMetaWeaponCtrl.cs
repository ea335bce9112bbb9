namespace Skirmish.Battle;

public class ResMetaWeaponCtrl
{
    [ResId(typeof(EquipmentRes))] public uint[] WeaponList = [];
}
