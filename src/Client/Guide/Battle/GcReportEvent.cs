namespace Skirmish.Client;

public sealed class GcReportEvent : GuideAction<GcReportEventMeta>
{
    protected override void Act() => StatisticHost.Tell("GuideEvent", new() { ["Id"] = Meta.EventId });
}
