namespace Skirmish.Client;

public sealed class GcWaitHp : GuideWait<GcWaitHpMeta>
{
    // Where nobody lives there is nothing to wait for.
    protected override bool IsOver => GuideTarget.CheckHp(Meta.EntId, Meta.Smaller, Meta.HpRatio) != false;
}
