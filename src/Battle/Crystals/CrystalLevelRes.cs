namespace Skirmish.Battle;

/// <summary>What a crystal is at one level.</summary>
public class CrystalLevelRes : SerializableMeta
{
    public override Type TypeKey => typeof(Crystal);
    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
}
