namespace Skirmish.Client;

/// <summary>A hand that points down and to the left, at a place of the screen.</summary>
[ResourceConfig("UI/Guide/UIGuideHand")]
public sealed class UIGuideHand : PrefabSingleton<UIGuideHand>
{
    public static void Show(Pivot pivot, Vector2 offset)
    {
        CreateInstance(UIGuideRoot.Instance.Root);
        var box = Instance.SceneNode.Rectangle!;
        box.AnchorAt(pivot.Point);
        box.Pivot = pivot.Point;
        box.AnchoredPosition = offset;
    }
}
