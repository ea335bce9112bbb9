namespace Skirmish.Engine;

/// <summary>What one camera shows of the world, and how that comes onto the target.</summary>
internal readonly record struct View(Batch Batch, Matrix3x2 ToPixels, Rect Area)
{
    /// <summary>A brush for something that stands at this place in the world.</summary>
    public Brush At(in Matrix3x2 toWorld, Paint paint) => new(Batch, toWorld * ToPixels, paint);

    /// <summary>From here on, only what lies in this part of the world shows.</summary>
    public void Clip(Rect? area)
    {
        if (area is not { } world)
        {
            Batch.Clip = null;
            return;
        }
        var pixels = world.Transform(ToPixels);
        var (x, y) = ((int)MathF.Round(pixels.x), (int)MathF.Round(pixels.y));
        Batch.Clip = new(x, y, (int)MathF.Round(pixels.x + pixels.width) - x, (int)MathF.Round(pixels.y + pixels.height) - y);
    }
}

internal static class Matrices
{
    extension(Matrix4x4 matrix)
    {
        /// <summary>What it does to points of the plane, seen from the front.</summary>
        public Matrix3x2 Flat => new(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);
    }
}
