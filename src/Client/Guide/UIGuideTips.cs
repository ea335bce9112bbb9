namespace Skirmish.Client;

/// <summary>A bubble that explains something. It stays until it is destroyed.</summary>
[ResourceConfig("UI/Guide/UIGuideTips")]
public sealed class UIGuideTips : PrefabSingleton<UIGuideTips>
{
    public SceneNode Area;
    public Label Msg;

    /// <summary>At a place of the screen, which the same point of the bubble touches.</summary>
    public static void Show(Pivot pivot, Vector2 offset, string tips)
    {
        CreateInstance(UIGuideRoot.Instance.Root);
        Instance.Init(pivot, offset, tips);
    }

    private void Init(Pivot pivot, Vector2 offset, string tips)
    {
        Msg.Text = tips;
        var place = new Vector2((int)pivot % 3, (int)pivot / 3) / 2;
        var box = Area.Rectangle!;
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.AnchoredPosition) = (place, place, place, offset);
    }
}
