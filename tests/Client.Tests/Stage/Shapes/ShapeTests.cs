/*
 * Checks the vertices and triangles that mesh shapes produce, and in one test the pixels of a
 * clipped sprite. Build arranges the node, adds the shape, sets its properties and rebuilds it by
 * hand, so no frame is needed. MeshOf then reads the result from the renderer on the same node,
 * and Outline turns it into text that can be compared.
 */
namespace Skirmish.Client.Tests.Shapes;

public sealed class ShapeTests : SceneTest
{
    /// <summary>
    /// The quad reaches from -0.5 to 0.5. A horizontal amount of 0.25 fills from the left up to
    /// -0.25; inverted and vertical, it fills from the top down to 0.25. Radial fills run
    /// counter-clockwise from the right: half of a circle from 0 degrees is the upper half, from 90
    /// degrees the left one. A full circle needs no centre vertex, and a tiny amount leaves no
    /// triangles.
    /// </summary>
    [Theory]
    [InlineData(FillDirection.Horizontal, 0.25f, false, 0, "-0.25 0.5, -0.5 0.5, -0.5 -0.5, -0.25 -0.5")]
    [InlineData(FillDirection.Vertical, 0.25f, true, 0, "0.5 0.5, -0.5 0.5, -0.5 0.25, 0.5 0.25")]
    [InlineData(FillDirection.Radial360, 0.5f, false, 0, "0 0, 0.5 0, 0.5 0.5, -0.5 0.5, -0.5 0")]
    [InlineData(FillDirection.Radial90, 0.5f, false, 90, "0 0, 0 0.5, -0.5 0.5, -0.5 -0.5, 0 -0.5")]
    [InlineData(FillDirection.Radial360, 0.25f, true, 0, "0 0, 0 -0.5, 0.5 -0.5, 0.5 0")]
    [InlineData(FillDirection.Radial360, 1, false, 90, "0.5 0.5, -0.5 0.5, -0.5 -0.5, 0.5 -0.5")]
    [InlineData(FillDirection.Horizontal, 0.001f, false, 0, "")]
    public void A_quad_is_filled_from_the_selected_side(FillDirection direction, float amount, bool invert, float start, string outline)
    {
        var quad = Build<FilledQuad>(q => (q.FillDirection, q.FillAmount, q.Invert, q.StartAngle) = (direction, amount, invert, start));

        Assert.Equal(outline, Outline(quad));
    }

    [Fact]
    public void Only_whole_tiles_are_shown_up_to_the_right_edge()
    {
        var tiles = Build<TiledSprite>(t => (t.Sprite, t.PixPerUnit, t.Ratio) = (Engine.Shapes.Box, 1, 1));
        Assert.Equal([-30, -10, 10, 30, 50], MeshOf(tiles).Vertices.Chunk(4).Select(corners => corners.Average(c => c.X)));

        tiles.SetRatio(0.59f);
        Assert.True(tiles.WantRebuild);
        tiles.Rebuild();
        // Of five tiles, 0.59 is 2.95, so two whole ones remain. Hidden tiles keep their vertices,
        // but the first and last corner coincide.
        Assert.Equal([true, true, false, false, false], MeshOf(tiles).Vertices.Chunk(4).Select(corners => corners[0] != corners[3]));

        tiles.SetRatio(0.55f);
        // 0.55 of five tiles is 2.75, still two whole ones, so the mesh can stay as it is.
        Assert.False(tiles.WantRebuild);
    }

    [Theory]
    [InlineData(Pivot.Center, -3, -1, -2, 2)]
    [InlineData(Pivot.LeftBottom, 0, 0, 1, 5)]
    [InlineData(Pivot.Bottom, -3, 0, -2, 2)]
    public void The_border_of_a_frame_does_not_scale(Pivot pivot, float left, float bottom, float innerLeft, float innerRight)
    {
        var quad = Build<NineSlicedQuad>(q => (q.Pivot, q.SizeTotal, q.SizeCenter) = (pivot, new(4, 2), new(2, 1)));

        quad.Resize(new(6, 2), autoRebuild: true);

        // The 16 vertices form a grid of four by four, from the lower left at 0 to the upper right
        // at 15. The border is (4 - 2) / 2 = 1 wide and stays so: around the centre, a width of 6
        // puts the inner edges at -2 and 2.
        var corners = MeshOf(quad).Vertices;
        Assert.Equal([new(left, bottom, 0), new(left + 6, bottom + 2, 0)], [corners[0], corners[15]]);
        Assert.Equal([innerLeft, innerRight], [corners[1].X, corners[2].X]);
    }

    [Fact]
    public void A_ring_has_no_gap_and_its_width_does_not_scale()
    {
        var ring = Build<ArcMesh>(
            a => (a.Angle, a.UvRepeatWidth, a.KeepArcWidthInWorld) = (360, 1, true), node => node.LocalScale = new(5));

        var mesh = MeshOf(ring);
        // At a scale of 5 the circumference is about 31.4, which gives 31 whole repeats of width
        // 1.
        Assert.Equal(31, mesh.Uvs[^1].X, 0.001f);
        Assert.Equal(0.99f, mesh.Vertices[0].Length(), 0.001f);
        // Vertices come in pairs, so the last pair starts where the first one does and closes the
        // ring.
        Assert.Equal(0, Vector3.Distance(mesh.Vertices[0], mesh.Vertices[^2]), 0.001f);
    }

    /// <summary>
    /// A spoke stands every 10 degrees, with one vertex more than there are rings. For 90 degrees
    /// and 3 rings, 10 spokes of 4 give 40 corners, and 9 segments of 5 triangles give 135 indices.
    /// An edge adds 4 corners and 12 indices.
    /// </summary>
    [Theory]
    [InlineData(90, 1, 0, 20, 27)]
    [InlineData(90, 3, 0, 40, 135)]
    [InlineData(90, 1, 0.05f, 24, 39)]
    [InlineData(300, 2, 0.05f, 97, 282)]
    public void A_sector_ends_on_its_circle(float angle, int rings, float edge, int corners, int indices)
    {
        var mesh = MeshOf(Build<SectorMesh>(s => (s.Angle, s.RadiusPart, s.EdgeWidth) = (angle, rings, edge)));

        Assert.Equal((corners, indices), (mesh.Vertices.Length, mesh.GetTriangles().Length));
        // The corners of the edge are at the end and belong to no spoke, so they are left out.
        var spokes = mesh.Vertices.Take(corners - (edge > 0 ? 4 : 0)).Chunk(rings + 1);
        Assert.All(spokes, spoke => Assert.Equal(1, spoke[^1].Length(), 0.001f));
    }

    /// <summary>The frame covers 2 units around its node, which is to the right of the center of the sprite.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sprite_is_clipped_to_a_frame_on_another_node(bool world)
    {
        Display.Open("Test", 200, 100, offscreen: true);
        var camera = new SceneNode("Camera").Add<Camera>();
        var sprite = new SceneNode("Sprite") { LocalPosition = new(4, 0, 0), LocalScale = new(2) }.Add<SpriteRenderer>();
        (sprite.Sprite, sprite.Size, sprite.Color) = (Engine.Shapes.Box, new(3), new(1, 0, 0));
        var frame = new SceneNode("Frame") { LocalPosition = new(5, 0, 0) }.Add<MaterialRectComputer>();
        (frame.Min, frame.Max, frame.World, frame.BindRenderers) = (new(-1), new(1), world, [sprite]);
        Frames(1);

        // Ten pixels for each unit.
        var picture = camera.Capture(200, 100)!;
        // The sprite covers x from 1 to 7 and the frame from 4 to 6, so the outer two points lie
        // on the sprite but are clipped.
        Assert.Equal((0, 1, 1, 0), (RedAt(3.5f), RedAt(4.5f), RedAt(5.5f), RedAt(6.5f)));

        float RedAt(float x) => picture.GetPixel(100 + (int)(10 * x), 50).r;
    }

    private static T Build<T>(Action<T> set, Action<SceneNode>? arrange = null) where T : MeshShape, new()
    {
        var node = new SceneNode("Shape");
        arrange?.Invoke(node);
        var shape = node.Add<T>();
        set(shape);
        shape.Rebuild();
        return shape;
    }

    private static Mesh MeshOf(MeshShape shape) => shape.SceneNode.Get<MeshRenderer>()!.Mesh!;

    /// <summary>The vertices that the triangles use.</summary>
    private static string Outline(MeshShape shape)
    {
        var mesh = MeshOf(shape);
        // Sorted by index, so the text follows the order of the vertices and not that of the
        // triangles.
        return string.Join(", ", mesh.GetTriangles().Distinct().Order()
            .Select(i => FormattableString.Invariant($"{Round(mesh.Vertices[i].X)} {Round(mesh.Vertices[i].Y)}")));

        // Adding 0.0 turns a negative zero into a plain one, which would otherwise be written as
        // -0.
        static double Round(float value) => Math.Round(value, 3) + 0.0;
    }
}
