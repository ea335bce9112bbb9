namespace Skirmish.Battle;

/// <summary>The record of a piece of equipment: its type, the settings of that type, and its model.</summary>
[Resource("Metas/EquipmentRes", ".json", false, ResStorageType.Resources)]
public class EquipmentRes : KindRes<Equipment>
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public ResMetaPerformer PerformerRes = new();
}
