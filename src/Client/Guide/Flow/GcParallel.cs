/*
 * Starts several clips together, updates them side by side and ends once all have stopped.
 */
namespace Skirmish.Client;

public sealed class GcParallel : GuideClip<GcParallelMeta>
{
    private GuideClip[] _clips = [];

    public override IEnumerable<GuideClip> Waiting => _clips.SelectMany(static clip => clip.Waiting);

    protected override void OnStart()
    {
        // Clips for which Create gives null are left out; if none remain, the first update ends
        // this clip, as TrueForAll holds for an empty array.
        _clips = [.. Meta.Clips.Select(res => Create(Guide, res)).OfType<GuideClip>()];
        ForEach(static clip => clip.Start());
    }

    protected override void OnUpdate()
    {
        ForEach(static clip => clip.Update());
        if (Array.TrueForAll(_clips, static clip => clip.State == GuideClipState.Stop))
            Stop();
    }

    protected override void OnStop()
    {
        // Not done through ForEach, which would skip clips once this one no longer counts as
        // running.
        foreach (var clip in _clips)
            clip.Stop();
    }

    // Stop if a clip has stopped the whole guide, and with it this clip.
    private void ForEach(Action<GuideClip> action)
    {
        foreach (var clip in _clips)
        {
            if (IsRunning)
                action(clip);
        }
    }
}
