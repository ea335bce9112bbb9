namespace Skirmish.Client;

/// <summary>A text that rises, falls slightly and fades out. Uses real time, so that it stays readable if the battle runs faster.</summary>
[ResourceConfig("AbRes/FloatText/Common")]
public sealed class FloatText : PrefabInstance<FloatText>
{
    private const float PopTime = 0.12f;

    // The increase in size per call of Grow, and the maximum size.
    private const float Growth = 0.04f, MaxSize = 1.3f;

    public SceneNode FloatNode;
    public TextRenderer Text;
    public Vector2 Vel = new(0, 1);
    public float Gravity = 1;
    public float FloatTime = 1;

    /// <summary>Seconds to fade out at the end; 0 disables the fade.</summary>
    public float FadeTime;

    /// <summary>Additional size for a moment at the start and after each change, relative to the normal size.</summary>
    public float Pop;

    private double _t;
    private float _size = 1;

    public static FloatText? Begin(string resPath, string text, Color col, SceneNode? parent, Vector3 pos)
    {
        var floatText = Begin(resPath, text, parent, pos);
        if (floatText)
            floatText.Text.Color = col;
        return floatText;
    }

    /// <summary>An empty text keeps that of the template.</summary>
    public static FloatText? Begin(string resPath, string text, SceneNode? parent, Vector3 pos)
    {
        var floatText = Create(resPath, parent, pos, Vector3.One, Quaternion.Identity, usePool: true);
        if (floatText)
            floatText.Begin(text);
        return floatText;
    }

    public static FloatText? Begin(string text, SceneNode? parent, Vector3 pos) => Begin(ResKey!, text, parent, pos);

    public static FloatText? Begin(string text, Color col, SceneNode? parent, Vector3 pos) =>
        Begin(ResKey!, text, col, parent, pos);

    /// <summary>Restarts the animation with a new text and a larger size, for amounts that were added up.</summary>
    public void Grow(string text)
    {
        var size = Math.Min(MaxSize, _size + Growth);
        Begin(text);
        _size = size;
    }

    private void Begin(string text)
    {
        _t = Clock.RealTime;
        _size = 1;
        if (text != "")
            Text.Text = text;
        Move(0);
    }

    protected override void OnUpdate()
    {
        var age = (float)(Clock.RealTime - _t);
        if (age > FloatTime)
            Destroy(usePool: true);
        else
            Move(age);
    }

    private void Move(float age)
    {
        FloatNode.LocalPosition = new(age * Vel.X, age * (Vel.Y - Gravity * age / 2), 0);
        FloatNode.LocalScale = new(_size + Pop * Math.Max(0, 1 - age / PopTime));
        if (FadeTime > 0)
            Text.Color = Text.Color with { a = Math.Min(1, (FloatTime - age) / FadeTime) };
    }
}
