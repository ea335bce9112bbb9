namespace Skirmish.Battle;

public class WeaponSwitchResMeta
{
    /// <summary>0 for the first weapon.</summary>
    [ResId(typeof(EquipmentRes))] public uint Id;
    public int Priority;
}
