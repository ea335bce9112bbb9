namespace Skirmish.Client;

/// <summary>One mark of a <see cref="GridPathIndicator"/>.</summary>
public sealed class GridPathIndicatorItem : PrefabInstance<GridPathIndicatorItem>
{
    [Optional] public CampColorizer? Colorizer;
}
