/*
 * Records the configured event id as a custom statistics event.
 */
namespace Skirmish.Client;

public sealed class GcReportEvent : GuideAction<GcReportEventMeta>
{
    protected override void Act() => StatisticHost.RecordCustom("GuideEvent", new() { ["Id"] = Meta.EventId });
}
