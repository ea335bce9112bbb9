using System.Numerics;

namespace Skirmish.Foundation;

public static class DataConvertor
{
    /// <summary>Converts ground coordinates to a 3D position with height y.</summary>
    public static Vector3 xz2xyz(Vector2 xz, float y) => new(xz.X, y, xz.Y);
}
