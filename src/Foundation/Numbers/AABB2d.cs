namespace Skirmish.Foundation;

/// <summary>An axis-aligned bounding box, defined by its lower left and upper right corner.</summary>
public record struct AABB2d(Vector2d Min, Vector2d Max)
{
    public Vector2d Min = Min;
    public Vector2d Max = Max;

    public readonly Vector2d Size => Max - Min;

    /// <summary>Same as <see cref="Size"/>: the full size, not half of it.</summary>
    public readonly Vector2d Extents => Size;

    public readonly Vector2d Center => (Min + Max) / 2;

    public static AABB2d FromCenterSize(Vector2d center, Vector2d size)
    {
        var halfSize = size / 2;
        return new(center - halfSize, center + halfSize);
    }

    public static AABB2d CombineFrom(in AABB2d aabb1, in AABB2d aabb2) =>
        new(Vector2d.Min(aabb1.Min, aabb2.Min), Vector2d.Max(aabb1.Max, aabb2.Max));

    public void Combine(in AABB2d aabb1, in AABB2d aabb2) => this = CombineFrom(aabb1, aabb2);

    public void Combine(in AABB2d other) => this = CombineFrom(this, other);

    /// <summary>Boxes that only touch do not overlap.</summary>
    public readonly bool TestOverlap(in AABB2d other) =>
        other.Min.x - Max.x < 0 && other.Min.y - Max.y < 0 && Min.x - other.Max.x < 0 && Min.y - other.Max.y < 0;

    public readonly bool Contains(in AABB2d other) =>
        Min.x <= other.Min.x && Min.y <= other.Min.y && other.Max.x <= Max.x && other.Max.y <= Max.y;

    public readonly long GetPerimeter() => 2 * (Max.x - Min.x + (Max.y - Min.y));
}
