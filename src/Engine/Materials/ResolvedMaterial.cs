namespace Skirmish.Engine;

/// <summary>The combined values of a material and the overrides of a renderer.</summary>
internal readonly record struct ResolvedMaterial
{
    public static readonly ResolvedMaterial Default = new(null, null);

    // Null if the object is not clipped.
    private readonly Rect? _clipArea;
    private readonly bool _isClipLocal;

    public Texture? Texture { get; }
    public Color Tint { get; }
    public Color Blend { get; }
    public float Brightness { get; }
    /// <summary>X and Y: repetitions of the texture. Z and W: its offset, from 0 to 1.</summary>
    public Vector4 TilingAndOffset { get; }
    /// <summary>Vertical movement of the texture per second, relative to its height.</summary>
    public float ScrollSpeed { get; }
    public bool Additive { get; }
    /// <summary>True if only the largest circle in the sprite is drawn.</summary>
    public bool Circle { get; }
    /// <summary>Amount of desaturation, from 0 to 1.</summary>
    public float Grey { get; }

    public ResolvedMaterial(Material? material, MaterialValues? overrides)
    {
        Texture = overrides?.GetTexture("_MainTex");
        if (!Texture && material)
            Texture = material.MainTexture;
        var fade = Color.White with { a = Get("_TextureFade", Vector4.One).X };
        Tint = GetColor("_Color", Color.White) * GetColor("_TintColor", Color.White) * fade;
        Blend = GetColor("_BlendColor", Color.Clear);
        Brightness = Get("_Brightness", Vector4.One).X;
        TilingAndOffset = Get("_MainTex_ST", new(1, 1, 0, 0));
        ScrollSpeed = Get("_SpeedY", default).X;
        var area = Get("_ClipArea", default);
        _clipArea = area == default ? null : new(area.X, area.Y, area.Z - area.X, area.W - area.Y);
        _isClipLocal = Get("_ClipAreaIsLocal", default).X != 0;

        var shader = material ? material.Shader : "";
        Additive = shader.Contains("Additive");
        Circle = shader.Contains("Circle");
        Grey = shader.Contains("Grey") || shader.Contains("Gray") ? 1 : 0;

        Vector4 Get(string name, Vector4 fallback) =>
            overrides?.Has(name) == true ? overrides.GetVector(name)
            : material && material.Values.Has(name) ? material.Values.GetVector(name)
            : fallback;

        Color GetColor(string name, Color fallback)
        {
            var color = Get(name, new(fallback.r, fallback.g, fallback.b, fallback.a));
            return new(color.X, color.Y, color.Z, color.W);
        }
    }

    /// <summary>Returns the visible part of an object in world coordinates. Null if it is not clipped.</summary>
    public Rect? ClipArea(in Matrix3x2 toWorld) => _isClipLocal ? _clipArea?.Transform(toWorld) : _clipArea;

    /// <summary>Returns the paint for an object with its own color.</summary>
    public Paint Paint(Color color, bool additive = false) =>
        CreatePaint(color, Math.Min(Brightness, 1), Blend, additive || Additive);

    /// <summary>
    /// For a brightness above 1, the object is drawn a second time with additive blending. Returns the paint for that.
    /// </summary>
    public Paint Highlight(Color color) => CreatePaint(color, Brightness - 1, Color.Clear with { a = Blend.a }, true);

    private Paint CreatePaint(Color color, float brightness, Color blend, bool additive) =>
        Engine.Paint.Of(color * Tint * new Color(brightness, brightness, brightness), blend, additive, Grey);
}
