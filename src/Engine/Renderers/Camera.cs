namespace Skirmish.Engine;

/// <summary>What a camera does with the picture that is there when its turn comes.</summary>
public enum CameraClear { All, DepthOnly, Nothing }

/// <summary>Shows the part of the scene around its node, without perspective, looking along z.</summary>
public sealed class Camera : Component
{
    // In pixels. Below that, to stretch a picture costs what a smaller one spares.
    private const int LargeHeight = 900;

    /// <summary>Half as many units as the picture is high.</summary>
    public float HalfHeight { get; set; } = 5;

    /// <summary>A bit for each layer of nodes that the camera draws. Screens have a camera of their own.</summary>
    public uint Mask { get; set; } = ~(1u << Layers.UI | 1u << Layers.Hidden);

    /// <summary>Lower ones draw first.</summary>
    public int Order { get; set; }

    public CameraClear Clear { get; set; }

    public Color Background { get; set; } = Color.Black;

    /// <summary>The picture to draw into; none: the window.</summary>
    public Target? Target { get; set; }

    /// <summary>The part of the world in view, as an upright rectangle around it.</summary>
    public Rect Area
    {
        get
        {
            var half = new Vector2(HalfHeight * PixelSize.X / PixelSize.Y, HalfHeight);
            return Rectangles.Between(-half, half).Transform(SceneNode.ToWorld.Flat);
        }
    }

    internal Vector2 PixelSize => Target ? new(Target.Width, Target.Height) : Vector2.Max(Display.Size, Vector2.One);

    /// <summary>The screen counts in pixels from its lower left corner; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world) =>
        new(Vector2.Transform(new(world.X, world.Y), ToPixels), world.Z - SceneNode.Position.Z);

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        Matrix3x2.Invert(ToPixels, out var toWorld);
        return new(Vector2.Transform(new(screen.X, screen.Y), toWorld), screen.Z + SceneNode.Position.Z);
    }

    /// <summary>Like the screen, counted from 0 to 1.</summary>
    public Vector3 WorldToViewport(Vector3 world) => WorldToScreen(world) / new Vector3(PixelSize, 1);

    /// <summary>Draws at once, into a picture that can be read and saved. Null in a program that draws nothing.</summary>
    public Texture? Shoot(int width, int height)
    {
        if (Display.Window is not { } window)
            return null;
        var usual = Target;
        Target = new(width, height);
        DrawList.Draw(window, this);
        var picture = window.Batch.Read(Target, width, height);
        Target = usual;
        return picture;
    }

    /// <summary>
    /// Paints all that this node and those below it may show, in the size that this camera shows it, so that the first frame with
    /// it does not have to.
    /// </summary>
    public void Prepare(SceneNode node)
    {
        if (Display.Window is not { } window)
            return;
        foreach (var renderer in node.GetAllBelow<Renderer>(inactive: true))
            renderer.Prepare(renderer.SortingLayer < SortingLayers.OverWorld ? WorldView(window.Batch) : View(window.Batch));
        window.Batch.Forget();
    }

    /// <summary>What it shows of the world is painted in half the size of the window.</summary>
    internal bool IsCoarse => Display.PaintsWorldSmall && !Display.PaintsOnlyChanges
        && Clear == CameraClear.All && !Target && PixelSize.Y >= LargeHeight;

    internal View View(Batch batch) => new(batch, ToPixels, Area);

    /// <summary>For the world, which may be painted smaller than what is to be read over it.</summary>
    internal View WorldView(Batch batch) => IsCoarse ? new(batch, ToPixels * Matrix3x2.CreateScale(0.5f), Area) : View(batch);

    internal Matrix3x2 ToPixels
    {
        get
        {
            Matrix3x2.Invert(SceneNode.ToWorld.Flat, out var toCamera);
            return toCamera * Matrix3x2.CreateScale(PixelSize.Y / (2 * HalfHeight)) * Matrix3x2.CreateTranslation(PixelSize / 2);
        }
    }

    private protected override void Join() => DrawList.Add(this);
}
