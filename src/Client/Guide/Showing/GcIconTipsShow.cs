namespace Skirmish.Client;

public sealed class GcIconTipsShow : GuideAction<GcIconTipsShowMeta>
{
    protected override void Act() => UIGuideIconTips.Show(Meta.Pivot, Meta.Offset, KeysAndMouse.GetText(Meta.Content), Meta.Left);
}
