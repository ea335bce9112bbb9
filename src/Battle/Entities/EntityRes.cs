namespace Skirmish.Battle;

/// <summary>What an entity is made from: its look and its components, in the order in which they are created.</summary>
[Resource("Metas/EntityRes", ".json", false, ResStorageType.Resources)]
public class EntityRes
{
    public uint ResID;
    public uint GroupId;
    public string Name = "";
    public string Desc = "";
    public EntityType Type;
    public ResMetaPerformer PerformerRes = new();
    public ComResData[] ComMetas = [];
    
    public string LocalizedName => Texts.Get($"Entity_{ResID}_Name");
}
