namespace Skirmish.Client;

public sealed class GcLoopWaitHp : GuideSequence<GcLoopWaitHpMeta>
{
    protected override GuideClipRes[] Clips => IsDone ? [] : Meta.Clips;
    protected override bool IsDone => GuideTarget.CheckHp(Meta.EntId, Meta.Smaller, Meta.HpRatio) == true;
}
