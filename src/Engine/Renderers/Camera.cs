namespace Skirmish.Engine;

/// <summary>What a camera clears before it draws.</summary>
public enum CameraClear { All, DepthOnly, Nothing }

/// <summary>An orthographic camera that looks along the z axis.</summary>
public sealed class Camera : Component
{
    // Minimum window height for rendering the game world at half the resolution, in pixels. In smaller windows, scaling the image up
    // takes as long as the lower resolution saves.
    private const int LargeHeight = 900;

    /// <summary>Half of the visible height, in units of the scene.</summary>
    public float HalfHeight { get; set; } = 5;

    /// <summary>Bit mask of the layers that the camera draws. Screens have their own camera.</summary>
    public uint Mask { get; set; } = ~(1u << Layers.UI | 1u << Layers.Hidden);

    /// <summary>Cameras with lower values draw first.</summary>
    public int Order { get; set; }

    public CameraClear Clear { get; set; }

    public Color Background { get; set; } = Color.Black;

    /// <summary>The render target. Null for the window.</summary>
    public Target? Target { get; set; }

    /// <summary>The visible part of the world, as an axis-aligned rectangle.</summary>
    public Rect Area
    {
        get
        {
            var half = new Vector2(HalfHeight * PixelSize.X / PixelSize.Y, HalfHeight);
            return Rectangles.Between(-half, half).Transform(SceneNode.ToWorld.Flat);
        }
    }

    internal Vector2 PixelSize => Target ? new(Target.Width, Target.Height) : Vector2.Max(Display.Size, Vector2.One);

    /// <summary>Converts to pixels, starting at the lower left corner. z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world) =>
        new(Vector2.Transform(new(world.X, world.Y), ToPixels), world.Z - SceneNode.Position.Z);

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        Matrix3x2.Invert(ToPixels, out var toWorld);
        return new(Vector2.Transform(new(screen.X, screen.Y), toWorld), screen.Z + SceneNode.Position.Z);
    }

    /// <summary>Like <see cref="WorldToScreen"/>, with coordinates from 0 to 1.</summary>
    public Vector3 WorldToViewport(Vector3 world) => WorldToScreen(world) / new Vector3(PixelSize, 1);

    /// <summary>Renders an image immediately. Returns null if the program has no graphics output.</summary>
    public Texture? Capture(int width, int height)
    {
        if (Display.Window is not { } window)
            return null;
        var previous = Target;
        Target = new(width, height);
        DrawList.Draw(window, this);
        var picture = window.Batch.Read(Target, width, height);
        Target = previous;
        return picture;
    }

    /// <summary>
    /// Renders all images that the node and its children may show, at the size of this camera, so that they do not delay the first
    /// frame.
    /// </summary>
    public void Prepare(SceneNode node)
    {
        if (Display.Window is not { } window)
            return;
        foreach (var renderer in node.GetAllBelow<Renderer>(inactive: true))
            renderer.Prepare(renderer.SortingLayer < SortingLayers.OverWorld ? WorldView(window.Batch) : View(window.Batch));
        window.Batch.Discard();
    }

    /// <summary>True if the game world is rendered at half the window's resolution.</summary>
    internal bool IsHalfResolution => Display.HalvesWorldResolution && !Display.PaintsOnlyChanges
        && Clear == CameraClear.All && !Target && PixelSize.Y >= LargeHeight;

    internal View View(Batch batch) => new(batch, ToPixels, Area);

    /// <summary>The view for the game world, which may have a lower resolution than the texts above it.</summary>
    internal View WorldView(Batch batch) => IsHalfResolution ? new(batch, ToPixels * Matrix3x2.CreateScale(0.5f), Area) : View(batch);

    internal Matrix3x2 ToPixels
    {
        get
        {
            Matrix3x2.Invert(SceneNode.ToWorld.Flat, out var toCamera);
            return toCamera * Matrix3x2.CreateScale(PixelSize.Y / (2 * HalfHeight)) * Matrix3x2.CreateTranslation(PixelSize / 2);
        }
    }

    private protected override void Register() => DrawList.Add(this);
}
