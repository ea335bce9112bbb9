namespace Skirmish.Client;

public sealed class GcHandShow : GuideAction<GcHandShowMeta>
{
    protected override void Act() => UIGuideHand.Show(Meta.Pivot, Meta.Offset);
}
