namespace Skirmish.Foundation;

/// <summary>
/// An axis-aligned box, defined by its center and half its size. Divisions round down here, but towards zero in <see
/// cref="AABB2d"/>.
/// </summary>
public record struct Bound2d
{
    public Vector2d Center;
    public Vector2d Extents;

    public Bound2d(Vector2d center, Vector2d size)
    {
        Center = center;
        Extents = size >> 1;
    }

    public Vector2d Size
    {
        readonly get => Extents << 1;
        set => Extents = value >> 1;
    }

    public Vector2d Min
    {
        readonly get => Center - Extents;
        set
        {
            var half = (value - Min) >> 1;
            Center += half;
            Extents -= half;
        }
    }

    public Vector2d Max
    {
        readonly get => Center + Extents;
        set
        {
            var half = (value - Max) >> 1;
            Center += half;
            Extents += half;
        }
    }

    public static Bound2d FromMinMax(Vector2d min, Vector2d max) => new((min + max) >> 1, max - min);
}
