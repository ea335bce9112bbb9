namespace Skirmish.Client;

/// <summary>A mark of a <see cref="GridPathIndicator"/>.</summary>
public sealed class GridPathIndicatorItem : PrefabInstance<GridPathIndicatorItem>
{
    [Optional] public CampColorizer? Colorizer;
}
