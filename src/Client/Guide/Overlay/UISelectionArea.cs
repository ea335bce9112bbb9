namespace Skirmish.Client;

/// <summary>A frame around a node, which is destroyed together with it.</summary>
[ResourceConfig("UI/Common/UISelectionArea")]
public sealed class UISelectionArea : PrefabInstance<UISelectionArea>
{
    public static UISelectionArea? Show(SceneNode? area) => area ? Create(area, usePool: false) : null;
}
