namespace Skirmish.Client;

/// <summary>Somebody has a word for the player, who can wave it away. The speaker is on its left or right.</summary>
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
        box.Pin(pivot.Point, pivot.Point, offset);

        // What is written stays readable.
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
