namespace Skirmish.Battle;

/// <summary>One filter in a record.</summary>
public class TargetFilterRes : KindRes<TargetFilter>
{
    /// <summary>False to negate the filter.</summary>
    public bool True = true;

    /// <summary>The shared instance. Null if the kind is unknown.</summary>
    public TargetFilter? FilterInstance { get; private set; }

    protected override void OnKindSet() => FilterInstance = TargetFilter.GetFilter(Type);
}
