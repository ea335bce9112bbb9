namespace Skirmish.Battle;

/// <summary>One component of an entity record.</summary>
public class ComResData : SerializableMeta
{
    public bool Enable = true;

    public override Type TypeKey => typeof(ComBase);
    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
}
