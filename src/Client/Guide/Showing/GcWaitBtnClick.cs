namespace Skirmish.Client;

/// <summary>The clip ends before the button's own handler runs, so following clips have to wait for the screen that it opens.</summary>
public sealed class GcWaitBtnClick : GuideClip<GcWaitBtnClickMeta>
{
    /// <summary>The button to press.</summary>
    public SceneNode? Target { get; private set; }

    protected override void OnStart()
    {
        Target = GuideTarget.Find(Guide, Meta.NodeId, Meta.GoPath);
        if (!Target)
        {
            Stop();
            return;
        }
        if (Target.GetAbove<Button>() is { } button)
            button.Click.Add(Stop);
        if (Target.GetAbove<ButtonClickScale>() is { } scaled)
            scaled.onClick.Add(Stop);
        if (Meta.HighLight)
            Highlight(Target);
    }

    protected override void OnUpdate()
    {
        if (!Target)
            Stop();
    }

    protected override void OnStop()
    {
        if (Meta.HighLight)
            UIHighlightArea.DestroyInstance();
        if (!Target)
            return;
        if (Target.GetAbove<Button>() is { } button)
            button.Click.Remove(Stop);
        if (Target.GetAbove<ButtonClickScale>() is { } scaled)
            scaled.onClick.Remove(Stop);
    }

    private void Highlight(SceneNode target)
    {
        var highlight = UIHighlightArea.Show();
        highlight.SetInputLimit(Meta.LimitInput ? target : null);
        if (Meta.HlGoPath.Length == 0)
            highlight.AddArea(target, flash: true);
        foreach (var path in Meta.HlGoPath)
        {
            if (Utility.FindGoByPath(path) is { } node)
                highlight.AddArea(node, flash: path == Meta.HlGoPath[0] || node.Get<Image>());
        }
    }
}
