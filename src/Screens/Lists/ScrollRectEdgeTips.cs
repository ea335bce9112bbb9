namespace Skirmish.Screens;

/// <summary>Shows indicators at the edges of a scroll view if there is more content in that direction.</summary>
public sealed class ScrollRectEdgeTips : Component
{
    /// <summary>If null, the scroll view on this node or on the next parent with one.</summary>
    [Optional] public ScrollView? ScrollRect;
    [Optional] public SceneNode? Left;
    [Optional] public SceneNode? Right;
    [Optional] public SceneNode? Top;
    [Optional] public SceneNode? Bottom;

    /// <summary>Minimum length of the hidden content, in screen units.</summary>
    public float Thresh = 10;

    public void Refresh()
    {
        if (!ScrollRect || ScrollRect.Content is not { } content)
            return;
        var remaining = content.Size - ScrollRect.SceneNode.Rectangle!.Size - ScrollRect.Offset;
        Show(Left, ScrollRect.Horizontal && ScrollRect.Offset.X > Thresh);
        Show(Right, ScrollRect.Horizontal && remaining.X > Thresh);
        Show(Top, ScrollRect.Vertical && ScrollRect.Offset.Y > Thresh);
        Show(Bottom, ScrollRect.Vertical && remaining.Y > Thresh);
    }

    protected override void OnCreate()
    {
        if (!ScrollRect)
            ScrollRect = SceneNode.GetAbove<ScrollView>();
    }

    // Every frame, because the content can change its size at any time.
    protected override void OnLateUpdate() => Refresh();

    private static void Show(SceneNode? indicator, bool visible)
    {
        if (indicator)
            indicator.SetActive(visible);
    }
}
