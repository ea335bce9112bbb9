namespace Skirmish.Battle;

/// <summary>A condition in a guide. Always true if it has no kind.</summary>
public class ConditionRes : GuideKindRes<ConditionMeta>
{
    /// <summary>False to negate the condition.</summary>
    public bool True = true;

    /// <summary>The kind does not exist in this version of the game, so the condition cannot be evaluated.</summary>
    [NotStored] public bool IsUnknown;

    public override bool MayBeEmpty => true;

    public override void OnAfterDeserialize()
    {
        var hasName = TypeString != "";
        base.OnAfterDeserialize();
        IsUnknown = hasName && Type == null;
    }
}
