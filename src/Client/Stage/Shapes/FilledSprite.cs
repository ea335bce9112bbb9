/*
 * Builds a colored mesh for the filled part of a sprite. SetRatio marks it for a rebuild before
 * rendering, whereas writing Method, Invert or Ratio directly requires setting WantRebuild.
 * Filling returns an outline in a unit square, which Build stretches to the sprite's extent.
 */
namespace Skirmish.Client;

/// <summary>A partially filled sprite, as a bar or a circle.</summary>
public sealed class FilledSprite : SpriteShape
{
    public FillDirection Method;

    /// <summary>Fills from the opposite side.</summary>
    public bool Invert;

    public float Ratio = 1;

    private readonly Vector3[] _points = new Vector3[Filling.MaxPoints];
    private readonly Vector2[] _uvs = new Vector2[Filling.MaxPoints];
    private readonly Color[] _colors = new Color[Filling.MaxPoints];

    public void SetRatio(float r) => Change(ref Ratio, r);

    protected override void Build(Sprite sprite)
    {
        Span<Vector2> outline = stackalloc Vector2[Filling.MaxPoints];
        var triangles = Filling.Outline(outline, Method, Ratio, Invert);
        var (size, uvRect) = (Extent, GetUvRect(sprite));
        for (var i = 0; i < outline.Length; i++)
        {
            _points[i] = new(outline[i] * size, 0);
            // Shifts the outline from -0.5..0.5 to 0..1 within the sprite's rectangle, so x = 0
            // lands in its middle.
            _uvs[i] = uvRect.Min + (outline[i] + new Vector2(0.5f)) * uvRect.Size;
        }
        Array.Fill(_colors, Color);
        Mesh.Vertices = _points;
        Mesh.Uvs = _uvs;
        Mesh.Colors = _colors;
        SetTriangles(triangles);
    }
}
