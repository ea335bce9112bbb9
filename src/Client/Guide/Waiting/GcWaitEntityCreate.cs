namespace Skirmish.Client;

public sealed class GcWaitEntityCreate : GuideWait<GcWaitEntityCreateMeta>
{
    protected override bool IsOver => GuideTarget.Listed(Meta.MapEntId).Length > 0;
}
