namespace Skirmish.Battle;

/// <summary>A piece of equipment: its class, the record of that class and its look.</summary>
[Resource("Metas/EquipmentRes", ".json", false, ResStorageType.Resources)]
public class EquipmentRes : KindRes<Equipment>
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public ResMetaPerformer PerformerRes = new();
}
