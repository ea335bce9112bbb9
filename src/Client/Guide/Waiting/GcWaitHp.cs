namespace Skirmish.Client;

public sealed class GcWaitHp : GuideWait<GcWaitHpMeta>
{
    // Ends if no entity is alive.
    protected override bool IsOver => GuideTarget.CheckHp(Meta.EntId, Meta.Smaller, Meta.HpRatio) != false;
}
