/*
 * Lays a circle over a node, with its position and size, and passes clicks to the callback of the
 * latest successful call.
 */
namespace Skirmish.Client;

/// <summary>A clickable circle around a node.</summary>
[ResourceConfig("UI/Guide/UICircleSelectionArea")]
public sealed class UICircleSelectionArea : PrefabSingleton<UICircleSelectionArea>
{
    public Rectangle CircleNode;

    private Action? _clickCallback;

    public static void Show(SceneNode? area, Action? clickCallback)
    {
        // Returning here leaves a circle that is already shown unchanged, including its callback.
        if (!area || !area.Rectangle)
            return;
        CreateInstance(UIGuideRoot.Instance.Root);
        Instance.SceneNode.Index = 0;
        Instance.CircleNode.SceneNode.Position = area.Position;
        Instance.CircleNode.Resize(area.Rectangle.Size);
        Instance._clickCallback = clickCallback;
    }

    [Control]
    private void OnClick() => _clickCallback?.Invoke();
}
