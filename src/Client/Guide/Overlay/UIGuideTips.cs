namespace Skirmish.Client;

/// <summary>A text bubble. It stays until it is destroyed.</summary>
[ResourceConfig("UI/Guide/UIGuideTips")]
public sealed class UIGuideTips : PrefabSingleton<UIGuideTips>
{
    public SceneNode Area;
    public Label Msg;

    /// <summary>Shows the bubble at a corner, an edge or the center of the screen.</summary>
    public static void Show(Pivot pivot, Vector2 offset, string tips)
    {
        CreateInstance(UIGuideRoot.Instance.Root);
        Instance.SceneNode.LocalPosition = Vector3.Zero;
        Instance.Init(pivot.Point, pivot.Point, offset, tips);
    }

    /// <summary>Shows the bubble beside a node. The pivot is the side: <see cref="Pivot.Top"/> places the bubble above the node.</summary>
    public static void Show(SceneNode baseNode, Pivot pivot, Vector2 offset, string tips)
    {
        CreateInstance(UIGuideRoot.Instance.Root);
        Instance.SceneNode.Position = baseNode.Position;
        Instance.Init(new(0.5f), Vector2.One - pivot.Point, offset, tips);
    }

    private void Init(Vector2 anchor, Vector2 pivot, Vector2 offset, string tips)
    {
        Msg.Text = tips;
        Area.Rectangle!.Pin(anchor, pivot, offset);
    }
}
