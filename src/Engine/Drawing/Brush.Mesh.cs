namespace Skirmish.Engine;

public readonly ref partial struct Brush
{
    /// <summary>Draws a submesh. The vertex colors are multiplied with the tint.</summary>
    /// <param name="highlight">True for the second, additive pass, see <see cref="ResolvedMaterial.Highlight"/>.</param>
    internal void Mesh(Mesh mesh, int submesh, in ResolvedMaterial material, Color tint, bool highlight)
    {
        var quads = mesh.Quads(submesh);
        if (quads.IsEmpty)
            return;

        var tiling = material.TilingAndOffset;
        var (scale, offset) = (new Vector2(tiling.X, tiling.Y), new Vector2(tiling.Z, tiling.W));
        offset.Y += material.ScrollSpeed * (float)Clock.Time % 1;
        var area = AreaFor(mesh, material, scale, offset);
        var (vertices, uvs, colors) = (mesh.Vertices, mesh.Uvs, mesh.Colors);
        var corners = _batch.Add(area.Texture, quads.Length / 4);
        var color = Color.White;
        var paint = highlight ? material.Highlight(tint) : material.Paint(tint);
        for (var i = 0; i < quads.Length; i++)
        {
            var vertex = quads[i];
            if (vertex < colors.Length && colors[vertex] != color)
            {
                color = colors[vertex];
                paint = highlight ? material.Highlight(color * tint) : material.Paint(color * tint);
            }
            var uv = vertex < uvs.Length ? uvs[vertex] * scale + offset : new(0.5f);
            corners[i] = new(Vector2.Transform(new(vertices[vertex].X, vertices[vertex].Y), _transform), area.At(uv), paint);
        }
    }

    private TextureArea AreaFor(Mesh mesh, in ResolvedMaterial material, Vector2 scale, Vector2 offset)
    {
        if (!material.Texture)
            return Shapes.Box.Texture.At(1);

        EnableRepeat(material.Texture, Rectangles.Between(mesh.UvBounds.Min * scale + offset, mesh.UvBounds.Max * scale + offset));
        return SelectArea(material.Texture, mesh.TextureSize, scale * new Vector2(material.Texture.Width, material.Texture.Height));
    }
}
