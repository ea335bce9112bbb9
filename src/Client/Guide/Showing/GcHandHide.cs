namespace Skirmish.Client;

public sealed class GcHandHide : GuideAction<GcHandHideMeta>
{
    protected override void Act() => UIGuideHand.DestroyInstance();
}
