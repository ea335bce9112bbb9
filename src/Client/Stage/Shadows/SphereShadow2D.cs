namespace Skirmish.Client;

/// <summary>Drawn in front of the shadows of all boxes.</summary>
public sealed class SphereShadow2D : BoxShadow2D
{
    protected override int SortingOrder => 1000;
}
