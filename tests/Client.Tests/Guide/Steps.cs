namespace Skirmish.Client.Tests.Guide;

/// <summary>A step that writes down what happens to it, and lasts so many frames.</summary>
public class GcWitnessMeta : GuideClipMeta
{
    public string Name = "";
    public int Frames;
}

public sealed class GcWitness : GuideClip<GcWitnessMeta>
{
    public static readonly List<string> Heard = [];

    private int _left;

    protected override void OnStart()
    {
        Heard.Add(Meta.Name);
        _left = Meta.Frames;
        if (_left == 0)
            Stop();
    }

    protected override void OnUpdate()
    {
        if (--_left == 0)
            Stop();
    }

    protected override void OnStop() => Heard.Add($"-{Meta.Name}");
}

/// <summary>Guides in a few letters: a step "a" that ends at once, "b2" one that lasts two frames.</summary>
internal static class Steps
{
    public static GuideClipRes Of<T>(params GuideClipRes[] clips) where T : GcSeqMeta, new() => Of(new T { Clips = clips });

    public static GuideClipRes Of(GuideClipMeta meta)
    {
        var clip = new GuideClipRes();
        clip.SetType(meta.GetType());
        clip.Meta = meta;
        return clip;
    }

    public static GuideClipRes[] Named(string steps) => [.. steps.Split(' ').Select(step =>
        Of(new GcWitnessMeta { Name = step[..1], Frames = step.Length > 1 ? step[1] - '0' : 0 }))];

    /// <summary>What the steps say in so many frames, one word for each.</summary>
    public static string Play(GuideClipRes clip, int frames)
    {
        GcWitness.Heard.Clear();
        var guide = new Client.Guide(new() { Clip = clip });
        guide.Start();
        var heard = new List<string> { Take() };
        for (var i = 0; i < frames && !guide.Ended; i++)
        {
            guide.Update();
            heard.Add(Take());
        }
        guide.End();
        return string.Join(" | ", heard) + (GcWitness.Heard.Count > 0 ? $" end {Take()}" : "");
    }

    private static string Take()
    {
        var heard = string.Join(" ", GcWitness.Heard);
        GcWitness.Heard.Clear();
        return heard;
    }
}
