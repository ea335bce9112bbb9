/*
 * Runs one of two lists of clips, chosen by a condition.
 */
namespace Skirmish.Client;

public sealed class GcCheckCondition : GuideSequence<GcCheckConditionMeta>
{
    protected override GuideClipRes[] Clips => Condition.DoCheck(Meta.Cond) ? Meta.True : Meta.False;
}
