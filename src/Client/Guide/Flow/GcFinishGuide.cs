namespace Skirmish.Client;

public sealed class GcFinishGuide : GuideWait<GcFinishGuideMeta>
{
    private const double ReqItvl = 2;

    private double _lastSendTime;

    protected override bool IsOver
    {
        get
        {
            if (GuideManager.Instance.CheckGuideFinish(Guide.Id))
                return true;
            if (!GuideManager.IsRequestingFinishGuide && Clock.RealTime - _lastSendTime >= ReqItvl)
            {
                _lastSendTime = Clock.RealTime;
                GuideManager.Instance.ReqFinishCurrentGuide();
            }
            return false;
        }
    }

    protected override void OnStart() => _lastSendTime = -ReqItvl;
}
