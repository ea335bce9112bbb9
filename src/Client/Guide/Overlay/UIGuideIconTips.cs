namespace Skirmish.Client;

/// <summary>A message with the portrait of a speaker on its left or right side. A click closes it.</summary>
[ResourceConfig("UI/Guide/UIGuideIconTips")]
public sealed class UIGuideIconTips : PrefabSingleton<UIGuideIconTips>
{
    public Rectangle PosNode;
    public Label Msg;

    public static void Show(Pivot pivot, Vector2 offset, string tips, bool left)
    {
        CreateInstance(UIGuideRoot.Instance.Root);
        Instance.Msg.Text = tips;
        var box = Instance.PosNode;
        // The box is mirrored at its pivot, so a pivot on its other side keeps it at the same place.
        box.Pin(pivot.Point, left ? pivot.Point with { X = 1 - pivot.Point.X } : pivot.Point, offset);

        // Mirror the text a second time, so that it stays readable.
        box.SceneNode.LocalScale = Instance.Msg.SceneNode.LocalScale = new(left ? -1 : 1, 1, 1);
    }

    [Control]
    private void OnClickMsg()
    {
        if (GuideManager.CurrentGuide is { IsHint: true })
            GuideManager.Instance.SkipCurrentGuide();
        else
            DestroyInstance();
    }
}
