namespace Skirmish.Engine;

/// <summary>
/// How surfaces look. All shaders are one: texture, vertex colour, "_Color", "_TintColor" and "_Brightness" multiplied, mixed
/// toward "_BlendColor" by its alpha. A name with "Additive" in it brightens what lies below, one with "Grey" or "Gray" takes
/// the texture's own colour out, and "Circle" cuts a disc out of a sprite.
/// </summary>
public sealed class Material : EngineObject
{
    internal const int UsualQueue = 3000;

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

    /// <summary>Among renderers of one layer and order, lower ones are drawn first; -1 stands for the shader's own.</summary>
    public int RenderQueue { get; set => field = value < 0 ? UsualQueue : value; } = UsualQueue;

    public Texture? MainTexture { get => Values.GetTexture("_MainTex"); set => Values.SetTexture("_MainTex", value); }

    public Color Color { get => Values.GetColor("_Color"); set => Values.SetColor("_Color", value); }

    /// <summary>How often the texture is repeated across the surface.</summary>
    public Vector2 Tiling
    {
        get => new(TilingAndOffset.X, TilingAndOffset.Y);
        set => TilingAndOffset = new(value, Offset.X, Offset.Y);
    }

    /// <summary>How far the texture is moved, in shares of it.</summary>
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

    private protected override void Die() { }
}
