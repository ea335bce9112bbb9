namespace Skirmish.Battle;

/// <summary>Something that may be so or not. Without a kind it always is.</summary>
public class ConditionRes : GuideKindRes<ConditionMeta>
{
    /// <summary>Off: it must not be so.</summary>
    public bool True = true;

    public override bool MayBeEmpty => true;
}
