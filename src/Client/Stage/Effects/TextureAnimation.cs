namespace Skirmish.Client;

/// <summary>
/// Plays the frames of a texture sheet, from left to right and from top to bottom, without affecting other renderers with the same
/// material.
/// </summary>
public sealed class TextureAnimation : Component
{
    public enum AnimWrapType
    {
        Loop,

        /// <summary>Invisible after the end.</summary>
        Once,

        /// <summary>Stays at the last frame.</summary>
        Clamp,
    }

    public int TileX = 1, TileY = 1;

    /// <summary>The first frame, and the number of frames; 0 plays all.</summary>
    public int StartFrame, FrameCount;

    /// <summary>Seconds for all frames.</summary>
    public float AnimTime = 1;

    public bool RandomStart;
    public AnimWrapType WrapType;

    private Renderer? _renderer;
    private float _t;

    private int Tiles => TileX * TileY;

    private int Count => FrameCount < 1 ? Tiles : FrameCount;

    /// <summary>Returns the tiling and offset of a frame.</summary>
    public static Vector4 GetTilingOffset(int frame, int tileX, int tileY) =>
        new(1f / tileX, 1f / tileY, (float)(frame % tileX) / tileX, (tileY - frame / tileX - 1f) / tileY);

    public void Play()
    {
        _t = RandomStart ? Random.Shared.NextSingle() * AnimTime : 0;
        Refresh();
    }

    public void Refresh()
    {
        if (!_renderer)
            return;

        var ended = _t >= AnimTime && WrapType != AnimWrapType.Loop;
        var frame = ended ? Count - 1 : (int)(Count * (_t / AnimTime % 1));
        _renderer.Overrides.SetVector(
            "_MainTex_ST",
            ended && WrapType == AnimWrapType.Once ? default : GetTilingOffset((StartFrame + frame) % Tiles, TileX, TileY));
    }

    protected override void OnCreate() => _renderer = SceneNode.Get<Renderer>();

    protected override void OnEnable() => Play();

    protected override void OnUpdate()
    {
        _t += Clock.DeltaTime;
        Refresh();
    }
}
