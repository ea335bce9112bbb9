/*
 * Waits until LastTime exceeds the configured time; being equal is not enough.
 */
namespace Skirmish.Client;

public sealed class GcWaitTime : GuideWait<GcWaitTimeMeta>
{
    protected override bool IsOver => LastTime > Meta.Time;
}
