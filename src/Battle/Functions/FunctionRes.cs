namespace Skirmish.Battle;

/// <summary>One function of a list in a record.</summary>
public class FunctionRes : SerializableMeta
{
    /// <summary>The shared object of the kind, none for an unknown kind.</summary>
    public Function? FnInstance { get; private set; }

    public override Type TypeKey => typeof(Function);
    public override Type? GetMetaType(Type? type) => MetaHelper.GetResMetaType(type);

    public override void SetType(Type? t)
    {
        base.SetType(t);
        FnInstance = FunctionManager.GetFunction(Type);
    }

    public override void OnAfterDeserialize()
    {
        base.OnAfterDeserialize();
        FnInstance = FunctionManager.GetFunction(Type);
    }
}
