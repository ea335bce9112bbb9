namespace Skirmish.Client;

/// <summary>A hand that points down and to the left, at a place of the screen.</summary>
[ResourceConfig("UI/Guide/UIGuideHand")]
public sealed class UIGuideHand : PrefabSingleton<UIGuideHand>
{
    public static void Show(Pivot pivot, Vector2 offset)
    {
        CreateInstance(UIGuideRoot.Instance.Root);
        Instance.SceneNode.Rectangle!.Pin(pivot.Point, pivot.Point, offset);
    }
}
