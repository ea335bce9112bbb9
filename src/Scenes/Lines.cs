namespace Skirmish.Scenes;

/// <summary>Lines, a trail, a mesh that is generated in code, and texts in the world.</summary>
public sealed class Lines : Showcase
{
    private static readonly Gradient Fading = new()
    {
        Colors = [(0, new(1, 0.9f, 0.4f)), (1, new(1, 0.2f, 0.3f))],
        Alphas = [(0, 1), (1, 0)],
    };

    private SceneNode _comet = null!;

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;

        var wave = Add<LineRenderer>("Wave", new(-7, 2.5f));
        wave.SetPoints([.. Enumerable.Range(0, 60).Select(i => new Vector3(i * 0.1f, MathF.Sin(i * 0.3f) * 0.8f, 0))]);
        (wave.Width, wave.Colors) = (0.15f, Fading);

        var star = Add<LineRenderer>("Star", new(2, 2.5f));
        star.SetPoints([.. Enumerable.Range(0, 10).Select(i => Around(i / 10f, i % 2 == 0 ? 1.4f : 0.7f))]);
        (star.Width, star.Loop, star.Color) = (0.12f, true, new(0.4f, 0.8f, 1));

        _comet = new SceneNode("Comet", SceneNode);
        _comet.Add<SpriteRenderer>().Sprite = Shapes.Disc;
        _comet.LocalScale = new(0.5f, 0.5f, 1);
        var trail = _comet.Add<TrailRenderer>();
        (trail.Width, trail.Colors, trail.Time, trail.SortingOrder) = (0.3f, Fading, 0.8f, -1);
        trail.WidthCurve = new(new(0, 1, 0, -1), new(1, 0, -1, 0));

        Add<MeshRenderer>("Sector", new(-5, -2.5f)).Mesh = Sector();

        var name = Add<TextRenderer>("Name", new(0, -1.2f));
        (name.Text, name.Size, name.Outline) = ("Zoë 龍 <color=#FFCC44>Lv. 12</color>", 0.6f, 0.05f);
        var tilted = Add<TextRenderer>("Tilted", new(0, -3));
        (tilted.Text, tilted.Size, tilted.Bold, tilted.Color) = ("−128!", 1, true, new(1, 0.4f, 0.3f));
        tilted.SceneNode.LocalAngle = 15;
    }

    protected override void OnUpdate()
    {
        var angle = (float)Clock.Time * 4;
        _comet.LocalPosition = new(5 + MathF.Cos(angle) * 1.8f, -2 + MathF.Sin(angle) * 1.4f, 0);
    }

    private T Add<T>(string name, Vector2 position) where T : Component, new() =>
        new SceneNode(name, SceneNode) { LocalPosition = new(position, 0) }.Add<T>();

    private static Mesh Sector()
    {
        const int steps = 24;
        var mesh = new Mesh
        {
            Vertices = [Vector3.Zero, .. Enumerable.Range(0, steps + 1).Select(i => Around(i / 80f, 2.5f))],
            Colors = [new(0.3f, 1, 0.6f, 0.9f), .. Enumerable.Repeat(new Color(0.3f, 1, 0.6f, 0.1f), steps + 1)],
        };
        mesh.SetTriangles([.. Enumerable.Range(1, steps).SelectMany(i => new[] { 0, i + 1, i })]);
        return mesh;
    }

    private static Vector3 Around(float rotation, float radius) =>
        new(MathF.Sin(rotation * MathF.Tau) * radius, MathF.Cos(rotation * MathF.Tau) * radius, 0);
}
