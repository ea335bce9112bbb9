/*
 * Keeps the guide waiting until its condition is met.
 */
namespace Skirmish.Client;

public sealed class GcWaitCondtion : GuideWait<GcWaitCondtionMeta>
{
    protected override bool IsOver => Condition.DoCheck(Meta.Cond);
}
