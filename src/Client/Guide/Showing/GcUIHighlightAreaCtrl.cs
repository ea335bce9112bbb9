namespace Skirmish.Client;

public sealed class GcUIHighlightAreaCtrl : GuideAction<GcUIHighlightAreaCtrlMeta>
{
    protected override void Act()
    {
        if (!Meta.Visable)
        {
            UIHighlightArea.DestroyInstance();
            return;
        }
        var highlight = UIHighlightArea.Show();
        highlight.SetInputLimit(Utility.FindGoByPath(Meta.InputGoPath));
        for (var i = 0; i < Meta.HlGoPath.Length; i++)
        {
            if (Utility.FindGoByPath(Meta.HlGoPath[i]) is { } node)
                highlight.AddArea(node, Meta.Flash && i == 0);
        }
    }
}
