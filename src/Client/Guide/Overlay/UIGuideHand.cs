namespace Skirmish.Client;

/// <summary>A pointing hand at a position on the screen.</summary>
[ResourceConfig("UI/Guide/UIGuideHand")]
public sealed class UIGuideHand : PrefabSingleton<UIGuideHand>
{
    public static void Show(Pivot pivot, Vector2 offset)
    {
        CreateInstance(UIGuideRoot.Instance.Root);
        Instance.SceneNode.Rectangle!.Pin(pivot.Point, pivot.Point, offset);
    }
}
