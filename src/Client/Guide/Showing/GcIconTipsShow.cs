namespace Skirmish.Client;

public sealed class GcIconTipsShow : GuideAction<GcIconTipsShowMeta>
{
    protected override void Act() => UIGuideIconTips.Show(Meta.Pivot, Meta.Offset, Texts.Get(Meta.Content), Meta.Left);
}
