/*
 * Repeats its clips until the condition no longer holds.
 */
namespace Skirmish.Client;

public sealed class GcLoop : GuideSequence<GcLoopMeta>
{
    protected override GuideClipRes[] Clips => Meta.Clips;
    protected override bool IsDone => !Condition.DoCheck(Meta.Cond);
}
