namespace Skirmish.Engine;

/// <summary>A named change over time of a node and of those below it. One without tracks still takes its time.</summary>
[TemplatePart]
public sealed class Clip
{
    public string Name = "";

    /// <summary>In seconds.</summary>
    public float Length;

    public bool Loop;
    public Track[] Tracks = [];

    /// <summary>Told the clip's name when it has come to its end, not when it was stopped.</summary>
    public Handlers<string> Done = new();
}

/// <summary>One thing that a clip changes: its values at certain times, with straight lines between them.</summary>
[TemplatePart]
public sealed class Track
{
    public SceneNode Node;

    /// <summary>What <see cref="Channel"/> knows.</summary>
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
