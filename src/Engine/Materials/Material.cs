namespace Skirmish.Engine;

/// <summary>
/// The appearance of a surface. All shaders multiply texture, vertex color, "_Color", "_TintColor" and "_Brightness", and then mix
/// the result with "_BlendColor" by its alpha value. The name of the shader can enable options: "Additive" adds the color to the
/// background, "Grey" or "Gray" removes the texture's saturation, and "Circle" cuts a disc out of a sprite.
/// </summary>
public sealed class Material : EngineObject
{
    internal const int DefaultQueue = 3000;

    public Material(string shader = "Sprites/Default", Texture? texture = null)
    {
        Shader = shader;
        Values.SetColor("_Color", Color.White);
        Values.SetColor("_TintColor", Color.White);
        Values.SetColor("_BlendColor", Color.Clear);
        Values.SetFloat("_Brightness", 1);
        Values.SetVector("_MainTex_ST", new(1, 1, 0, 0));
        MainTexture = texture;
    }

    public string Shader { get; set; }

    public MaterialValues Values { get; } = new();

    /// <summary>
    /// Drawing order of renderers with the same layer and order. Lower values are drawn first. -1 resets it to the default.
    /// </summary>
    public int RenderQueue { get; set => field = value < 0 ? DefaultQueue : value; } = DefaultQueue;

    public Texture? MainTexture { get => Values.GetTexture("_MainTex"); set => Values.SetTexture("_MainTex", value); }

    public Color Color { get => Values.GetColor("_Color"); set => Values.SetColor("_Color", value); }

    /// <summary>Number of repetitions of the texture.</summary>
    public Vector2 Tiling
    {
        get => new(TilingAndOffset.X, TilingAndOffset.Y);
        set => TilingAndOffset = new(value, Offset.X, Offset.Y);
    }

    /// <summary>Offset of the texture, from 0 to 1.</summary>
    public Vector2 Offset
    {
        get => new(TilingAndOffset.Z, TilingAndOffset.W);
        set => TilingAndOffset = new(Tiling, value.X, value.Y);
    }

    private Vector4 TilingAndOffset { get => Values.GetVector("_MainTex_ST"); set => Values.SetVector("_MainTex_ST", value); }

    public Material Copy()
    {
        var copy = new Material(Shader) { ObjectName = ObjectName, RenderQueue = RenderQueue };
        copy.Values.Add(Values);
        return copy;
    }

    private protected override void FreeResources() { }
}
