namespace Skirmish.Battle;

/// <summary>One function of a list in a record.</summary>
public class FunctionRes : KindRes<Function>
{
    /// <summary>The shared object of the kind, none for an unknown kind.</summary>
    public Function? FnInstance { get; private set; }

    protected override void OnKindSet() => FnInstance = FunctionManager.GetFunction(Type);
}
