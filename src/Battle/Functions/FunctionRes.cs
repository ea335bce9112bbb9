namespace Skirmish.Battle;

/// <summary>One function in a record.</summary>
public class FunctionRes : KindRes<Function>
{
    /// <summary>The shared instance. Null if the kind is unknown.</summary>
    public Function? FnInstance { get; private set; }

    protected override void OnKindSet() => FnInstance = FunctionManager.GetFunction(Type);
}
