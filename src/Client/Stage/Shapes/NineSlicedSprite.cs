/*
 * Builds a grid of 4 x 4 vertices whose outer cells keep the width of the sprite's border while
 * the center takes up the rest of Size.
 */
namespace Skirmish.Client;

/// <summary>A sprite of any size with a border of constant width.</summary>
public sealed class NineSlicedSprite : SpriteShape
{
    private readonly NineSlices _slices = new();
    private readonly Color[] _colors = new Color[16];

    protected override void Build(Sprite sprite)
    {
        var (halfSize, uvRect) = (Extent / 2, GetUvRect(sprite));
        var lowerBorder = new Vector2(sprite.Border.X, sprite.Border.Y);
        var upperBorder = new Vector2(sprite.Border.Z, sprite.Border.W);
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        // At 64 pixels per unit, 16 border pixels take 0.25 units for every Size; on a texture 128
        // pixels wide they span 0.125.
        _slices.Write(Mesh,
            [-halfSize, -halfSize + lowerBorder / PixPerUnit, halfSize - upperBorder / PixPerUnit, halfSize],
            [uvRect.Min, uvRect.Min + lowerBorder / texture, uvRect.Max - upperBorder / texture, uvRect.Max]);
        Array.Fill(_colors, Color);
        Mesh.Colors = _colors;
        SetTriangles(NineSlices.Triangles(withCenter: true));
    }
}
