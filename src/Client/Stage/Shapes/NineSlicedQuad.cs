namespace Skirmish.Client;

/// <summary>A rectangle with a border of constant width, in scene units. Uses the node's material.</summary>
public sealed class NineSlicedQuad : MeshShape
{
    public Pivot Pivot = Pivot.Center;
    public Vector2 SizeTotal = Vector2.One;

    /// <summary>The size without the border.</summary>
    public Vector2 SizeCenter = Vector2.One;

    // The corresponding texture coordinates.
    public Vector2 UvMinTotal;
    public Vector2 UvMinCenter;
    public Vector2 UvMaxCenter = Vector2.One;
    public Vector2 UvMaxTotal = Vector2.One;

    public bool FillCenter = true;

    private readonly NineSlices _slices = new();

    public void Resize(Vector2 totalSize, Vector2 centerSize, bool autoRebuild)
    {
        if (SizeTotal == totalSize && SizeCenter == centerSize)
            return;

        SizeTotal = totalSize;
        SizeCenter = centerSize;
        WantRebuild = true;
        if (autoRebuild)
            Rebuild();
    }

    /// <summary>Keeps the width of the border.</summary>
    public void Resize(Vector2 totalSize, bool autoRebuild) =>
        Resize(totalSize, totalSize - (SizeTotal - SizeCenter), autoRebuild);

    /// <summary>Resizes a strip. The width excludes the border, the length includes it.</summary>
    public void ResizeStrip(Vector2 size) => Resize(new(size.X + SizeTotal.X - SizeCenter.X, size.Y), autoRebuild: true);

    protected override void Build()
    {
        var corner = -SizeTotal / 2 * new Vector2((int)Pivot % 3, (int)Pivot / 3);
        var center = corner + (SizeTotal - SizeCenter) * GetLowerFraction();
        _slices.Write(Mesh,
            [corner, center, center + SizeCenter, corner + SizeTotal],
            [UvMinTotal, UvMinCenter, UvMaxCenter, UvMaxTotal]);
        SetTriangles(NineSlices.Triangles(FillCenter));
    }

    /// <summary>Returns the fraction of the border that is on the left and at the bottom, as on the texture.</summary>
    private Vector2 GetLowerFraction()
    {
        var lower = UvMinCenter - UvMinTotal;
        var total = lower + UvMaxTotal - UvMaxCenter;
        return new(Fraction(lower.X, total.X), Fraction(lower.Y, total.Y));

        static float Fraction(float part, float whole) => Math.Abs(whole) < 1e-6f ? 0.5f : part / whole;
    }
}
