namespace Skirmish.Client;

/// <summary>A rectangle in units of the scene whose border keeps its width, with whatever material the node has.</summary>
public sealed class NineSlicedQuad : MeshShape
{
    public Pivot Pivot = Pivot.Center;
    public Vector2 SizeTotal = Vector2.One;

    /// <summary>The middle cell; the rest is border.</summary>
    public Vector2 SizeCenter = Vector2.One;

    // The same four corners on the texture.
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

    /// <summary>The border stays as wide as it is.</summary>
    public void Resize(Vector2 totalSize, bool autoRebuild) =>
        Resize(totalSize, totalSize - (SizeTotal - SizeCenter), autoRebuild);

    /// <summary>For strips that lead somewhere: the width is that of the middle, the length that of everything.</summary>
    public void ResizeStrip(Vector2 size) => Resize(new(size.X + SizeTotal.X - SizeCenter.X, size.Y), autoRebuild: true);

    protected override void Build()
    {
        var corner = -SizeTotal / 2 * new Vector2((int)Pivot % 3, (int)Pivot / 3);
        var center = corner + (SizeTotal - SizeCenter) * LowerShare();
        _slices.Write(Mesh,
            [corner, center, center + SizeCenter, corner + SizeTotal],
            [UvMinTotal, UvMinCenter, UvMaxCenter, UvMaxTotal]);
        SetTriangles(NineSlices.Triangles(FillCenter));
    }

    /// <summary>How much of the border lies on the left and below: as much as on the texture.</summary>
    private Vector2 LowerShare()
    {
        var low = UvMinCenter - UvMinTotal;
        var both = low + UvMaxTotal - UvMaxCenter;
        return new(Share(low.X, both.X), Share(low.Y, both.Y));

        static float Share(float part, float whole) => Math.Abs(whole) < 1e-6f ? 0.5f : part / whole;
    }
}
