namespace Skirmish.Client;

public sealed class GcTipsHide : GuideAction<GcTipsHideMeta>
{
    protected override void Act()
    {
        UIPortraitDialog.DestroyInstance();
        UIGuideTips.DestroyInstance();
    }
}
