namespace Skirmish.Client;

public sealed class GcCheckHp : GuideSequence<GcCheckHpMeta>
{
    protected override GuideClipRes[] Clips =>
        GuideTarget.CheckHp(Meta.EntId, Meta.Smaller, Meta.HpRatio) == true ? Meta.True : Meta.False;
}
