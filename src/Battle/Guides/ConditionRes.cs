namespace Skirmish.Battle;

/// <summary>Something that may be so or not. Without a kind it always is.</summary>
public class ConditionRes : GuideKindRes<ConditionMeta>
{
    /// <summary>Off: it must not be so.</summary>
    public bool True = true;

    /// <summary>The kind is newer than this game, which cannot tell whether it is so.</summary>
    [NotStored] public bool IsUnknown;

    public override bool MayBeEmpty => true;

    public override void OnAfterDeserialize()
    {
        var named = TypeString != "";
        base.OnAfterDeserialize();
        IsUnknown = named && Type == null;
    }
}
