/*
 * Draws the box shadow with sorting order 0.
 */
namespace Skirmish.Client;

public sealed class CubeShadow2D : BoxShadow2D
{
    protected override int SortingOrder => 0;
}
