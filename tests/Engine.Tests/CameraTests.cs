/*
 * Checks what cameras draw, in which order and at which place, mostly by reading pixels from an
 * offscreen display, and how nodes learn that they enter or leave the view. Each test gets its own
 * _camera and adds coloured boxes with Add, whose text gives sorting layer, order and depth.
 * Drawing happens in Frames or Capture, so the scene must be complete before them.
 */
namespace Skirmish.Engine.Tests;

public class CameraTests : SceneTest
{
    private readonly Camera _camera = new SceneNode("Camera").Add<Camera>();

    /// <summary>
    /// The cases show the priority of the keys: the layer decides first, then the order, then z,
    /// where 5 lies behind -5. With equal keys, the object added later ends up in front. The order
    /// -70000 lies outside the 16-bit range.
    /// </summary>
    [Theory]
    [InlineData("Ground 9 0", "Default 0 0")]
    [InlineData("Default 1 0", "Default 2 0")]
    [InlineData("Default -70000 0", "Default 0 0")]
    [InlineData("Default 0 5", "Default 0 -5")]
    [InlineData("Default 0 -1", "Default 0 -1")]
    [InlineData("Guide -1 9", "Guide 0 9")]
    public void Distant_objects_are_drawn_first(string behind, string before)
    {
        Display.Open("Test", 32, 18, offscreen: true);
        Add(behind, new(1, 0, 0));
        Add(before, new(0, 1, 0));
        Frames(1);
        // Both boxes cover the centre, so the green pixel proves that the second one was drawn
        // last.
        Assert.Equal(new Color(0, 1, 0), Display.Capture()!.GetPixel(16, 9));
    }

    [Fact]
    public void Nodes_are_notified_when_they_enter_and_leave_the_view()
    {
        var recorder = Add("Default 0 0", Color.White).Add<VisibilityRecorder>();
        Frames(2);
        recorder.SceneNode.LocalPosition = new(100, 0, 0);
        Frames(2);
        recorder.SceneNode.LocalPosition = default;
        // The node is back in place, but the mask now holds only layer 3, so the next frame brings
        // no event. "seen" and "render" follow once the node is on that layer.
        _camera.Mask = 1 << 3;
        Frames(1);
        recorder.SceneNode.SetLayer(3);
        Frames(1);

        Assert.Equal("seen render render unseen seen render", string.Join(' ', recorder.Events));
    }

    [Fact]
    public void Empty_objects_count_as_points_for_visibility()
    {
        var node = new SceneNode("Empty");
        // The renderer gets no mesh, so its bounds have no size, yet the node in view must still
        // be notified.
        node.Add<MeshRenderer>();
        var recorder = node.Add<VisibilityRecorder>();
        Frames(1);
        Assert.Equal(["seen", "render"], recorder.Events);
    }

    [Fact]
    public void Objects_on_a_canvas_are_not_rendered_by_world_cameras()
    {
        var screen = new SceneNode("Screen");
        screen.Add<Canvas>();
        var figure = Add("Default 0 0", Color.White);
        figure.SetParent(screen);
        Frames(1);
        Assert.Equal(Layers.UI, figure.Layer);
    }

    [Fact]
    public void Points_can_be_converted_to_the_screen_and_back()
    {
        Display.Size = new(1600, 800);
        _camera.SceneNode.LocalPosition = new(3, 1, -10);
        Assert.Equal(new Vector3(800, 400, 10), _camera.WorldToScreen(new(3, 1, 0)));
        // The point lies 10 right of and 5 above the camera, which is exactly the top right
        // corner: the view is 10 units high and, at 1600 by 800, 20 wide.
        Assert.Equal(0, Vector3.Distance(new(13, 6, 0), _camera.ScreenToWorld(new(1600, 800, 10))), 0.001f);
        Assert.Equal(new Vector3(1, 1, 10), _camera.WorldToViewport(new(13, 6, 0)));
    }

    [Fact]
    public void A_render_texture_is_not_upside_down()
    {
        Display.Open("Test", 32, 32, offscreen: true);
        Add("Default 0 0", new(1, 0, 0)).LocalPosition = new(0, 5, 0);
        var picture = _camera.Capture(16, 16)!;
        // Rows count from the bottom. The box reaches from y = 3 past the upper edge at 5, so row
        // 14 of 16 is red and row 2 is not.
        Assert.Equal((1, 0), (picture.GetPixel(8, 14).r, picture.GetPixel(8, 2).r));

        _camera.Target = new(16, 16);
        _camera.Clear = CameraClear.All;
        var screen = new SceneNode("Screen") { LocalPosition = new(50, 0, 0) };
        // 16 pixels at 1.6 per unit make 10 units, which fill the height of the second camera's
        // view. That view lies 50 units away, so the red box reaches it only through the texture.
        screen.Add<SpriteRenderer>().Sprite = new(_camera.Target) { PixelsPerUnit = 1.6f };
        new SceneNode("Other") { LocalPosition = new(50, 0, 0) }.Add<Camera>().Order = 1;
        Frames(1);
        Assert.Equal((1, 0), (Display.Capture()!.GetPixel(16, 28).r, Display.Capture()!.GetPixel(16, 4).r));
    }

    [Fact]
    public void A_world_in_low_resolution_keeps_its_position_and_sharp_names()
    {
        Display.Open("Test", 90, 900, offscreen: true);
        Display.HalvesWorldResolution = true;
        Add("Default 0 0", new(1, 0, 0)).LocalPosition = new(0, 3, 0);
        var name = Add("ForeGround 0 0", new(0, 1, 0));
        name.Get<SpriteRenderer>()!.Size = new(1 / 90f, 1);
        // At 90 pixels per unit the box is one pixel wide, and the shift by half a pixel makes it
        // cover column 45 exactly. Drawn at half resolution, it could not stay that sharp.
        name.LocalPosition = new(1 / 180f, -3, 0);
        Frames(1);
        // The setting is static, so it is reset before the assertions, which may throw, to keep it
        // from affecting other tests.
        Display.HalvesWorldResolution = false;

        var picture = Display.Capture()!;
        // The box at y = 3 is 8 units above the lower edge, and 8 times 90 is row 720; y = -3
        // gives row 180 in the same way.
        Assert.Equal(new Color(1, 0, 0), picture.GetPixel(45, 720));
        Assert.Equal([Color.Black, new(0, 1, 0), Color.Black], Enumerable.Range(44, 3).Select(x => picture.GetPixel(x, 180)));
    }

    [Fact]
    public void Trails_that_were_prepared_start_where_their_node_appears()
    {
        Display.Open("Test", 32, 18, offscreen: true);
        var node = new SceneNode("Marble");
        node.SetActive(false);
        var trail = node.Add<TrailRenderer>();
        // Prepares the trail while its inactive node is still at the origin. If the trail kept
        // that position, its bounds would reach from there to x = 3 and contain zero.
        _camera.Prepare(node);

        node.LocalPosition = new(3, 0, 0);
        node.SetActive(true);
        Frames(2);
        Assert.False(trail.Bounds.Contains(Vector2.Zero));
    }

    private static SceneNode Add(string sorting, Color color)
    {
        // "Ground 9 0" becomes layer Ground, order 9 and z = 0; the text must have all three
        // parts.
        var parts = sorting.Split(' ');
        var node = new SceneNode(sorting) { LocalPosition = new(0, 0, float.Parse(parts[2])) };
        var renderer = node.Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Size, renderer.Color) = (Shapes.Box, new(4, 4), color);
        (renderer.SortingLayerName, renderer.SortingOrder) = (parts[0], int.Parse(parts[1]));
        return node;
    }

    private sealed class VisibilityRecorder : Component
    {
        public readonly List<string> Events = [];

        protected override void OnSeen() => Events.Add("seen");
        protected override void OnUnseen() => Events.Add("unseen");
        protected override void OnWillRender() => Events.Add("render");
    }
}
