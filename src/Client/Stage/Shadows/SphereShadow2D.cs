namespace Skirmish.Client;

/// <summary>Lies over the shadows of all boxes.</summary>
public sealed class SphereShadow2D : BoxShadow2D
{
    protected override int SortingOrder => 1000;
}
