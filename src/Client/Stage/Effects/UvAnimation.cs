/*
 * Advances its own offset every frame and writes it, with the tiling, to the overrides of the
 * renderer.
 */
namespace Skirmish.Client;

/// <summary>Scrolls the texture of one renderer.</summary>
public sealed class UvAnimation : Component
{
    /// <summary>If true, stops while the game is paused.</summary>
    public bool pauseTimer;

    public Vector2 uvDefaultTiling = Vector2.One;
    public Vector2 uvDefaultOffset;

    /// <summary>Texture lengths per second.</summary>
    public Vector2 uvOffsetSpeed;

    public Color matDefaultColor = Color.White;

    private Renderer? _renderer;
    private Vector2 _offset;

    protected override void OnCreate()
    {
        _renderer = SceneNode.Get<Renderer>();
        // Set only on creation, so a disabled component later continues where it stopped.
        _offset = uvDefaultOffset;
        if (_renderer)
            _renderer.Overrides.SetColor("_TintColor", matDefaultColor);
        Show();
    }

    protected override void OnUpdate()
    {
        if (uvOffsetSpeed == default)
            return;

        _offset += uvOffsetSpeed * (pauseTimer ? Clock.DeltaTime : Clock.UnscaledDeltaTime);
        // Whole lengths make no difference to a repeating texture, and dropping them keeps the
        // float precise: 1.25 becomes 0.25, and -1.25 becomes -0.25.
        _offset = new(_offset.X % 1, _offset.Y % 1);
        Show();
    }

    private void Show()
    {
        if (_renderer)
            _renderer.Overrides.SetVector("_MainTex_ST", new(uvDefaultTiling, _offset.X, _offset.Y));
    }
}
