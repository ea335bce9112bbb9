namespace Skirmish.Scenes;

/// <summary>The atlas's white shapes, tinted, in all sprite modes.</summary>
public sealed class Sprites : Showcase
{
    private static readonly string[] ShapeNames =
        ["box", "disc", "round", "frame", "capsule", "ring", "triangle", "star", "glow"];

    protected override void OnCreate()
    {
        var camera = new SceneNode("Camera", SceneNode).Add<Camera>();
        camera.Background = Theme.Backdrop;

        for (var i = 0; i < ShapeNames.Length; i++)
            Show(ShapeNames[i], new(-7 + i * 1.75f, 3.5f), new(1.3f, 1.3f)).Color = Theme.Accent;

        Show("round", new(-5, 1.2f), new(4, 1.6f)).Mode = SpriteMode.Sliced;
        Show("frame", new(-0.5f, 1.2f), new(4, 1.6f)).Mode = SpriteMode.Sliced;
        Show("star", new(4.5f, 1.2f), new(5, 1.6f)).Mode = SpriteMode.Tiled;

        ShowFilled(new(-6, -1.2f), FillMethod.Horizontal);
        ShowFilled(new(-3, -1.2f), FillMethod.Vertical);
        ShowFilled(new(0, -1.2f), FillMethod.Radial);
        ShowFilled(new(3, -1.2f), FillMethod.Radial).FillBack = true;

        ShowWith("Sprites/Additive", 0);
        ShowWith("Sprites/Circle", 1);
        ShowWith("Sprites/Default", 2).Overrides.SetFloat("_Brightness", 2);
        ShowWith("Sprites/Default", 3).Overrides.SetColor("_BlendColor", new(1, 0, 0, 0.7f));
    }

    private SpriteRenderer Show(string shape, Vector2 position, Vector2 size)
    {
        var node = new SceneNode(shape, SceneNode) { LocalPosition = new(position, 0) };
        var renderer = node.Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Size) = (Shapes.Find(shape), size);
        return renderer;
    }

    private SpriteRenderer ShowFilled(Vector2 position, FillMethod method)
    {
        var renderer = Show("disc", position, new(1.6f, 1.6f));
        (renderer.Mode, renderer.FillMethod, renderer.Fill) = (SpriteMode.Filled, method, 0.7f);
        renderer.FillStart = 90;
        return renderer;
    }

    private SpriteRenderer ShowWith(string shader, int column)
    {
        var renderer = Show("box", new(-6 + 3 * column, -3.5f), new(1.6f, 1.6f));
        renderer.SharedMaterial = new(shader);
        renderer.Color = new(0.4f, 0.5f, 0.3f);
        return renderer;
    }
}
