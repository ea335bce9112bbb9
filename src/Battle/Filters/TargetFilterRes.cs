namespace Skirmish.Battle;

/// <summary>One condition of a list in a record.</summary>
public class TargetFilterRes : SerializableMeta
{
    /// <summary>False turns the condition round.</summary>
    public bool True = true;

    /// <summary>The shared object of the kind, none for an unknown kind.</summary>
    public TargetFilter? FilterInstance { get; private set; }

    public override Type TypeKey => typeof(TargetFilter);
    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);

    public override void SetType(Type? t)
    {
        base.SetType(t);
        FilterInstance = TargetFilter.GetFilter(Type);
    }

    public override void OnAfterDeserialize()
    {
        base.OnAfterDeserialize();
        FilterInstance = TargetFilter.GetFilter(Type);
    }
}
