namespace Skirmish.Client;

public sealed class GcWaitEntityCreate : GuideWait<GcWaitEntityCreateMeta>
{
    protected override bool IsOver => GuideTarget.MapEntities(Meta.MapEntId).Length > 0;
}
