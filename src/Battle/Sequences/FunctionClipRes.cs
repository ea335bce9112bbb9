namespace Skirmish.Battle;

/// <summary>One clip of a sequence record.</summary>
public class FunctionClipRes : SerializableMeta
{
    public int Priority;
    public int Group;
    public int StartTimeMs;
    public int DurationMs;

    public override Type TypeKey => typeof(FunctionClip);
    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);
}
