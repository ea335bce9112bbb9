namespace Skirmish.Client;

/// <summary>A frame around something, for as long as that is there.</summary>
[ResourceConfig("UI/Common/UISelectionArea")]
public sealed class UISelectionArea : PrefabInstance<UISelectionArea>
{
    public static UISelectionArea? Show(SceneNode? area) => area ? Create(area, usePool: false) : null;
}
