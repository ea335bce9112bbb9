namespace Skirmish.Engine;

public readonly ref partial struct Brush
{
    /// <summary>Draws a submesh. The vertex colors are multiplied with the tint.</summary>
    internal void Mesh(Mesh mesh, int submesh, in ResolvedMaterial look, Color tint, bool light)
    {
        var quads = mesh.Quads(submesh);
        if (quads.IsEmpty)
            return;

        var (scale, offset) = (new Vector2(look.Place.X, look.Place.Y), new Vector2(look.Place.Z, look.Place.W));
        offset.Y += look.Speed * (float)Clock.Time % 1;
        var spot = SpotFor(mesh, look, scale, offset);
        var (vertices, uvs, colors) = (mesh.Vertices, mesh.Uvs, mesh.Colors);
        var corners = _batch.Add(spot.Sheet, quads.Length / 4);
        var color = Color.White;
        var paint = light ? look.Light(tint) : look.Paint(tint);
        for (var i = 0; i < quads.Length; i++)
        {
            var vertex = quads[i];
            if (vertex < colors.Length && colors[vertex] != color)
            {
                color = colors[vertex];
                paint = light ? look.Light(color * tint) : look.Paint(color * tint);
            }
            var uv = vertex < uvs.Length ? uvs[vertex] * scale + offset : new(0.5f);
            corners[i] = new(Vector2.Transform(new(vertices[vertex].X, vertices[vertex].Y), _place), spot.At(uv), paint);
        }
    }

    private TextureArea SpotFor(Mesh mesh, in ResolvedMaterial look, Vector2 scale, Vector2 offset)
    {
        if (!look.Texture)
            return Shapes.Box.Texture.At(1);

        RepeatFor(look.Texture, Rectangles.Between(mesh.Reach.Min * scale + offset, mesh.Reach.Max * scale + offset));
        return At(look.Texture, mesh.TextureSize, scale * new Vector2(look.Texture.Width, look.Texture.Height));
    }
}
