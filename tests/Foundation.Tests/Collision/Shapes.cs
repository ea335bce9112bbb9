/*
 * Builds circles and rectangles for tests and passes both through Place, which applies the
 * transform first, so a shape is returned with its position already set.
 */
namespace Skirmish.Foundation.Tests;

/// <summary>Creates shapes at a position in the world.</summary>
internal static class Shapes
{
    public static ShapeCircle Circle(long radius, Vector2d pos = default) => Place(new ShapeCircle { BaseRadius = radius }, pos);

    public static ShapeRect Rect(long halfWidth, long halfHeight, Vector2d pos = default, long angle = 0) =>
        Place(new ShapeRect { BaseHalfSize = new(halfWidth, halfHeight) }, pos, angle);

    public static T Place<T>(T shape, Vector2d pos = default, long angle = 0) where T : CollisionShape
    {
        // The scale is fixed at one, so base sizes count as given.
        shape.UpdateTransform(pos, FixedMath.One, angle);
        return shape;
    }
}
