namespace Skirmish.Client;

public sealed class GcCheckCondition : GuideRow<GcCheckConditionMeta>
{
    protected override GuideClipRes[] Clips => Condition.DoCheck(Meta.Cond) ? Meta.True : Meta.False;
}
