namespace Skirmish.Engine;

/// <summary>The view of a camera, and its transform to the render target.</summary>
internal readonly record struct View(Batch Batch, Matrix3x2 ToPixels, Rect Area)
{
    /// <summary>Creates a brush for an object with the given transform.</summary>
    public Brush At(in Matrix3x2 toWorld, Paint paint) => new(Batch, toWorld * ToPixels, paint);

    /// <summary>Clips everything outside of this part of the world.</summary>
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
        /// <summary>The transform in the x-y plane.</summary>
        public Matrix3x2 Flat => new(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);
    }
}
