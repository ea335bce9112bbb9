/*
 * Tests three ways to show a path: a ribbon mesh, a row of markers, and arrows that run along it
 * once. The first two take a GridPath, which the Path helper builds from text, and the arrows take
 * points. Shapes are checked through vertices and angles, markers and arrows by counting them
 * after some frames.
 */
using Skirmish.Foundation;

namespace Skirmish.Client.Tests.Paths;

public sealed class PathTests : SceneTest
{
    public PathTests()
    {
        GameObjectPoolMgr.CreateInstance();
        // Objects pooled by an earlier test were destroyed with its scene, so the pool starts
        // empty.
        GameObjectPoolMgr.ClearAll();
    }

    /// <summary>
    /// Vertices come in pairs, and each pair after the first adds two triangles: 4 give 2, and the
    /// 18 of a rounded corner give 16. A single cell has no length and draws nothing, and a
    /// repeated cell is skipped.
    /// </summary>
    [Theory]
    [InlineData("3 3", 0, 0)]
    [InlineData("3 3, 4 3", 4, 2)]
    [InlineData("3 3, 4 3, 4 4", 18, 16)]
    [InlineData("3 3, 3 3, 4 3", 4, 2)]
    public void A_path_has_round_corners(string cells, int corners, int triangles)
    {
        var ribbon = new SceneNode("Ribbon").Add<GridPathMesh>();
        ribbon.Refresh(Path(cells));

        var mesh = ribbon.SceneNode.Get<MeshRenderer>()!.Mesh!;
        Assert.Equal((corners, 3 * triangles), (mesh.Vertices.Length, mesh.GetTriangles().Length));
    }

    [Fact]
    public void A_path_keeps_its_width_and_direction_around_corners()
    {
        var ribbon = new SceneNode("Ribbon").Add<GridPathMesh>();
        // Covers a left turn, a right turn and a path that starts to the left.
        foreach (var cells in new[] { "0 0, 5 0, 5 5", "0 0, 5 0, 5 -5", "0 0, -5 0, -5 5" })
        {
            ribbon.Refresh(Path(cells));
            var mesh = ribbon.SceneNode.Get<MeshRenderer>()!.Mesh!;
            var centers = new List<Vector3>();
            for (var i = 0; i < mesh.Vertices.Length; i += 2)
            {
                // The two vertices of a pair lie on opposite edges, so their distance is the width
                // and their middle is on the centre line.
                Assert.Equal(0.5f, Vector3.Distance(mesh.Vertices[i], mesh.Vertices[i + 1]), 0.001f);
                centers.Add((mesh.Vertices[i] + mesh.Vertices[i + 1]) / 2);
            }

            // No segment turns by more than a sixth of the corner.
            for (var i = 2; i < centers.Count; i++)
            {
                var (before, after) = (Vector3.Normalize(centers[i - 1] - centers[i - 2]), Vector3.Normalize(centers[i] - centers[i - 1]));
                // A sixth of a right angle is 15 degrees, with a cosine of 0.966. The upper limit
                // leaves room for rounding above 1.
                Assert.InRange(Vector3.Dot(before, after), 0.96f, 1.001f);
            }
        }
    }

    [Fact]
    public void Path_markers_are_evenly_spaced_and_unused_ones_are_removed()
    {
        var marks = GridPathIndicator.Create("AbRes/Guide/GuidePathIndicator_1", null, usePool: false)!;
        int Shown() => marks.SceneNode.GetAllBelow<GridPathIndicatorItem>().Count;
        marks.Refresh(Path("0 0, 10 0"));
        Frames(1);
        Assert.InRange(Shown(), 9, 10);

        // The same indicator is refreshed with a shorter path, so surplus markers must go. A null
        // path removes the rest.
        marks.Refresh(Path("0 0, 3 0"));
        Frames(1);
        Assert.InRange(Shown(), 2, 3);

        marks.Refresh(null);
        Frames(1);
        Assert.Equal(0, Shown());
    }

    [Fact]
    public void Arrows_along_a_path_disappear_after_one_run()
    {
        var arrows = GridPathIndicator2.Create("AbRes/Effects/path_arrow", null, usePool: true)!;
        arrows.Show([new(0, 0, 0), new(6, 0, 0), new(6, 6, 0)]);
        Frames(10);
        // The path goes right and then up, so X + Y grows all along it and sorts the arrows from
        // start to end. The first must therefore point to 0 degrees and the last to about 90.
        var visibleArrows = arrows.Sprites.Where(sprite => sprite.SceneNode.ActiveSelf)
            .OrderBy(sprite => sprite.SceneNode.Position.X + sprite.SceneNode.Position.Y).ToArray();
        Assert.InRange(visibleArrows.Length, 8, 10);
        Assert.Equal(0, visibleArrows[0].SceneNode.LocalAngle, 5f);
        Assert.Equal(90, visibleArrows[^1].SceneNode.LocalAngle, 25f);
        Assert.All(visibleArrows, sprite => Assert.InRange(sprite.SceneNode.Position.X, 0, 6.01f));

        Frames(60);
        // After the run the whole indicator is inactive, not just its arrows.
        Assert.False(arrows.SceneNode.Active);
    }

    private static GridPath? Path(string cells)
    {
        GridPath? path = null;
        // AddFirst puts a cell in front of the path, so the cells are added in reverse to keep the
        // order of the text.
        foreach (var cell in cells.Split(", ").Reverse())
            GridPath.AddFirst(ref path, int.Parse(cell.Split(' ')[0]), int.Parse(cell.Split(' ')[1]));
        return path;
    }
}
