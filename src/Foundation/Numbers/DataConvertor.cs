using System.Numerics;

namespace Skirmish.Foundation;

public static class DataConvertor
{
    /// <summary>A point of the ground at height y.</summary>
    public static Vector3 xz2xyz(Vector2 xz, float y) => new(xz.X, y, xz.Y);
}
