namespace Skirmish.Client;

public sealed class GcReportEvent : GuideAction<GcReportEventMeta>
{
    protected override void Act() => LobbyHost.Platform.Report("GuideEvent", new() { ["Id"] = Meta.EventId });
}
