namespace Skirmish.Client;

public sealed class GcIconTipsHide : GuideAction<GcIconTipsHideMeta>
{
    protected override void Act() => UIGuideIconTips.DestroyInstance();
}
