/*
 * Waits until the guide counts as finished; each check that finds it unfinished requests the
 * finish again.
 */
namespace Skirmish.Client;

public sealed class GcFinishGuide : GuideWait<GcFinishGuideMeta>
{
    protected override bool IsOver
    {
        get
        {
            if (GuideManager.Instance.CheckGuideFinish(Guide.Id))
                return true;
            GuideManager.Instance.ReqFinishGuide(Guide.Id);
            return false;
        }
    }
}
