namespace Skirmish.Screens;

/// <summary>Shows a mark at each edge of a scroll view beyond which there is more.</summary>
public sealed class ScrollRectEdgeTips : Component
{
    /// <summary>None: the one on this node, or the next above.</summary>
    [Optional] public ScrollView? ScrollRect;
    [Optional] public SceneNode? Left;
    [Optional] public SceneNode? Right;
    [Optional] public SceneNode? Top;
    [Optional] public SceneNode? Bottom;

    /// <summary>What sticks out less is not worth a mark.</summary>
    public float Thresh = 10;

    public void Refresh()
    {
        if (!ScrollRect || ScrollRect.Content is not { } content)
            return;
        var beyond = content.Size - ScrollRect.SceneNode.Rectangle!.Size - ScrollRect.Offset;
        Show(Left, ScrollRect.Horizontal && ScrollRect.Offset.X > Thresh);
        Show(Right, ScrollRect.Horizontal && beyond.X > Thresh);
        Show(Top, ScrollRect.Vertical && ScrollRect.Offset.Y > Thresh);
        Show(Bottom, ScrollRect.Vertical && beyond.Y > Thresh);
    }

    protected override void OnCreate()
    {
        if (!ScrollRect)
            ScrollRect = SceneNode.GetAbove<ScrollView>();
    }

    // Lists are filled and measured at any time.
    protected override void OnLateUpdate() => Refresh();

    private static void Show(SceneNode? mark, bool shown)
    {
        if (mark)
            mark.SetActive(shown);
    }
}
