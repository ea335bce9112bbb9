namespace Skirmish.Client.Tests.Guide;

/// <summary>A tutorial step that records its events and lasts for a number of frames.</summary>
public class GcRecorderMeta : GuideClipMeta
{
    public string Name = "";
    public int Frames;
}

public sealed class GcRecorder : GuideClip<GcRecorderMeta>
{
    public static readonly List<string> Events = [];

    private int _remainingFrames;

    protected override void OnStart()
    {
        Events.Add(Meta.Name);
        _remainingFrames = Meta.Frames;
        if (_remainingFrames == 0)
            Stop();
    }

    protected override void OnUpdate()
    {
        if (--_remainingFrames == 0)
            Stop();
    }

    protected override void OnStop() => Events.Add($"-{Meta.Name}");
}

/// <summary>Creates steps from short names: "a" finishes immediately, "b2" lasts for two frames.</summary>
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
        Of(new GcRecorderMeta { Name = step[..1], Frames = step.Length > 1 ? step[1] - '0' : 0 }))];

    /// <summary>Runs a step and returns the recorded events. Frames are separated by "|".</summary>
    public static string Play(GuideClipRes clip, int frames)
    {
        GcRecorder.Events.Clear();
        var guide = new Client.Guide(new() { Clip = clip });
        guide.Start();
        var events = new List<string> { TakeEvents() };
        for (var i = 0; i < frames && !guide.Ended; i++)
        {
            guide.Update();
            events.Add(TakeEvents());
        }
        guide.End();
        return string.Join(" | ", events) + (GcRecorder.Events.Count > 0 ? $" end {TakeEvents()}" : "");
    }

    private static string TakeEvents()
    {
        var events = string.Join(" ", GcRecorder.Events);
        GcRecorder.Events.Clear();
        return events;
    }
}
