namespace Skirmish.Client;

/// <summary>
/// A text that is thrown up, falls a little and fades. It counts real time: however fast the battle runs, it can be read.
/// </summary>
[ResourceConfig("AbRes/FloatText/Common")]
public sealed class FloatText : PrefabInstance<FloatText>
{
    private const float PopTime = 0.12f;

    // Each time that it grows, and at most.
    private const float Growth = 0.04f, MostGrown = 1.3f;

    public SceneNode FloatNode;
    public TextRenderer Text;
    public Vector2 Vel = new(0, 1);
    public float Gravity = 1;
    public float FloatTime = 1;

    /// <summary>The last seconds, in which it fades; 0: it is there until it is gone.</summary>
    public float FadeTime;

    /// <summary>How much larger it is when it comes, and whenever it grows: in parts of its size, for a moment.</summary>
    public float Pop;

    private double _t;
    private float _size = 1;

    public static FloatText? Begin(string resPath, string text, Color col, SceneNode? parent, Vector3 pos)
    {
        var floating = Begin(resPath, text, parent, pos);
        if (floating)
            floating.Text.Color = col;
        return floating;
    }

    /// <summary>An empty text leaves the template's own.</summary>
    public static FloatText? Begin(string resPath, string text, SceneNode? parent, Vector3 pos)
    {
        var floating = Create(resPath, parent, pos, Vector3.One, Quaternion.Identity, usePool: true);
        if (floating)
            floating.Begin(text);
        return floating;
    }

    public static FloatText? Begin(string text, SceneNode? parent, Vector3 pos) => Begin(ResKey!, text, parent, pos);

    public static FloatText? Begin(string text, Color col, SceneNode? parent, Vector3 pos) =>
        Begin(ResKey!, text, col, parent, pos);

    /// <summary>Begins again with another text, and a little larger: more has come to what it tells.</summary>
    public void Grow(string text)
    {
        var size = Math.Min(MostGrown, _size + Growth);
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
