namespace Skirmish.Client;

/// <summary>Somebody at the left or right edge of the screen says something.</summary>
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
}
