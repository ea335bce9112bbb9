namespace Skirmish.Client;

/// <summary>A sprite of any size with a border of constant width.</summary>
public sealed class NineSlicedSprite : SpriteShape
{
    private readonly NineSlices _slices = new();
    private readonly Color[] _colors = new Color[16];

    protected override void Build(Sprite sprite)
    {
        var (half, part) = (Extent / 2, PartOf(sprite));
        var low = new Vector2(sprite.Border.X, sprite.Border.Y);
        var high = new Vector2(sprite.Border.Z, sprite.Border.W);
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        _slices.Write(Mesh,
            [-half, -half + low / PixPerUnit, half - high / PixPerUnit, half],
            [part.Min, part.Min + low / texture, part.Max - high / texture, part.Max]);
        Array.Fill(_colors, Color);
        Mesh.Colors = _colors;
        SetTriangles(NineSlices.Triangles(withMiddle: true));
    }
}
