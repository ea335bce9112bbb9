namespace Skirmish.Engine;

/// <summary>Operations for axis-aligned rectangles.</summary>
public static class Rectangles
{
    public static Rect Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    extension(Rect rect)
    {
        public Rect Grow(float by) => new(rect.x - by, rect.y - by, rect.width + 2 * by, rect.height + 2 * by);

        public Rect Union(in Rect other) => Between(Vector2.Min(rect.Min, other.Min), Vector2.Max(rect.Max, other.Max));

        /// <summary>The largest rectangle with these proportions that fits inside, centered.</summary>
        public Rect Fit(Vector2 proportions)
        {
            var half = proportions * Math.Min(rect.width / proportions.X, rect.height / proportions.Y) / 2;
            return Between(rect.Center - half, rect.Center + half);
        }

        /// <summary>The common part of both rectangles. Its size is 0 if they do not overlap.</summary>
        public Rect Intersect(in Rect other)
        {
            var min = Vector2.Max(rect.Min, other.Min);
            return Between(min, Vector2.Max(min, Vector2.Min(rect.Max, other.Max)));
        }

        /// <summary>Also true for rectangles that only touch, so that objects without a size count as points.</summary>
        public bool Meets(in Rect other) =>
            rect.x <= other.x + other.width && rect.x + rect.width >= other.x
            && rect.y <= other.y + other.height && rect.y + rect.height >= other.y;

        /// <summary>The bounding rectangle after a transformation.</summary>
        public Rect Transform(in Matrix3x2 by)
        {
            var center = Vector2.Transform(rect.Center, by);
            var half = new Vector2(
                Math.Abs(by.M11) * rect.width + Math.Abs(by.M21) * rect.height,
                Math.Abs(by.M12) * rect.width + Math.Abs(by.M22) * rect.height) / 2;
            return Between(center - half, center + half);
        }
    }
}
