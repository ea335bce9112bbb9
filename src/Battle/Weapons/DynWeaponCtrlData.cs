namespace Skirmish.Battle;

public class DynWeaponCtrlData : DynMeta
{
    public bool IsUsing;
    public Vector2d WeaponDir;
}
