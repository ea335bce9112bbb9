namespace Skirmish.Engine;

/// <summary>A named animation of a node and its children. A clip without tracks changes nothing, but still takes its time.</summary>
[TemplatePart]
public sealed class Clip
{
    public string Name = "";

    /// <summary>In seconds.</summary>
    public float Length;

    public bool Loop;
    public Track[] Tracks = [];

    /// <summary>Raised with the clip's name when it has reached its end. Not raised if it loops or is stopped.</summary>
    public Handlers<string> Done = new();
}

/// <summary>An animated property: its values at certain times, with linear interpolation between them.</summary>
[TemplatePart]
public sealed class Track
{
    public SceneNode Node;

    /// <summary>A property name that <see cref="Channel"/> supports.</summary>
    public string Field = "";

    public float[] Times = [];
    public Vector4[] Values = [];

    public Vector4 At(float time)
    {
        var next = 0;
        while (next < Times.Length && Times[next] <= time)
            next++;
        if (next == 0 || next == Times.Length)
            return Values[Math.Max(next - 1, 0)];
        return Vector4.Lerp(Values[next - 1], Values[next], (time - Times[next - 1]) / (Times[next] - Times[next - 1]));
    }
}
