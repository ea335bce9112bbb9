namespace Skirmish.Battle;

/// <summary>One action of a buff's level.</summary>
public class BuffActionRes : SerializableMeta
{
    public override Type TypeKey => typeof(BuffAction);
    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
}
