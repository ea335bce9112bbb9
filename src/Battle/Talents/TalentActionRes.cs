namespace Skirmish.Battle;

public class TalentActionRes : SerializableMeta
{
    public override Type TypeKey => typeof(TalentAction);
    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
}
