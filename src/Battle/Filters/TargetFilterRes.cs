namespace Skirmish.Battle;

/// <summary>One condition of a list in a record.</summary>
public class TargetFilterRes : KindRes<TargetFilter>
{
    /// <summary>False turns the condition round.</summary>
    public bool True = true;

    /// <summary>The shared object of the kind, none for an unknown kind.</summary>
    public TargetFilter? FilterInstance { get; private set; }

    protected override void OnKindSet() => FilterInstance = TargetFilter.GetFilter(Type);
}
