namespace Skirmish.Client;

public sealed class GcCheckHp : GuideRow<GcCheckHpMeta>
{
    protected override GuideClipRes[] Clips =>
        GuideTarget.CheckHp(Meta.EntId, Meta.Smaller, Meta.HpRatio) == true ? Meta.True : Meta.False;
}
