namespace Skirmish.Engine;

/// <summary>The quads that were added to the batch since a certain point, in the local coordinates of their object.</summary>
/// <param name="transform">Transforms local coordinates to pixels of the render target.</param>
internal readonly ref struct Quads(Batch batch, int first, Matrix3x2 transform)
{
    private readonly Matrix3x2 _transform = transform;
    private readonly Matrix3x2 _inverse = Matrix3x2.Invert(transform, out var inverse) ? inverse : default;

    public int Count => batch.Count - first;

    /// <summary>A corner of a quad: lower left, upper left, upper right, lower right.</summary>
    public Vector2 this[int quad, int corner]
    {
        get => Vector2.Transform(batch[first + quad][corner].Position, _inverse);
        set => batch[first + quad][corner].Position = Vector2.Transform(value, _transform);
    }

    public void Paint(int quad, int corner, Paint paint) => batch[first + quad][corner].Paint = paint;

    public void Paint(int quad, Paint paint)
    {
        for (var corner = 0; corner < 4; corner++)
            Paint(quad, corner, paint);
    }

    /// <summary>Splits a quad into a lower and an upper half. The upper one is added at the end.</summary>
    public void Split(int quad)
    {
        batch.AddCopy(first + quad);
        var lower = batch[first + quad];
        var upper = batch[batch.Count - 1];
        lower[1] = upper[0] = Midpoint(lower[0], lower[1]);
        lower[2] = upper[3] = Midpoint(lower[3], lower[2]);
    }

    private static Vertex Midpoint(in Vertex a, in Vertex b) =>
        new((a.Position + b.Position) / 2, (a.TexturePoint + b.TexturePoint) / 2, a.Paint);
}
