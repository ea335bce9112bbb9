namespace Skirmish.Client;

public sealed class GcLoopWaitHp : GuideRow<GcLoopWaitHpMeta>
{
    protected override GuideClipRes[] Clips => IsDone ? [] : Meta.Clips;
    protected override bool IsDone => GuideTarget.CheckHp(Meta.EntId, Meta.Smaller, Meta.HpRatio) == true;
}
