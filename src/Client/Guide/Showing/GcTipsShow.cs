namespace Skirmish.Client;

public sealed class GcTipsShow : GuideAction<GcTipsShowMeta>
{
    protected override void Act()
    {
        var text = KeysAndMouse.GetText(Meta.Content);
        var node = Meta.NodePath == "" ? null : Utility.FindGoByPath(Meta.NodePath);
        if (Meta.NodePath != "" && !node)
            return;
        if (Meta.Mode == TipsMode.Portrait)
            ShowPortraitDialog(text, node);
        else if (node)
            UIGuideTips.Show(node, Meta.Pivot, Meta.Offset, text);
        else
            UIGuideTips.Show(Meta.Pivot, Meta.Offset, text);
    }

    private void ShowPortraitDialog(string text, SceneNode? node)
    {
        if (node)
            UIPortraitDialog.Show(text, clickClose: false, Meta.ShowContinue, node, Meta.Offset.X, Meta.Offset.Y);
        else
            UIPortraitDialog.Show(text, clickClose: false, Meta.ShowContinue, (int)Meta.Pivot, Meta.Offset.X, Meta.Offset.Y);
    }
}
