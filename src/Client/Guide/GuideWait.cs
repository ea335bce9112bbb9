namespace Skirmish.Client;

/// <summary>A step that waits until something is so. It is asked in each frame, but not at its start.</summary>
public abstract class GuideWait<T> : GuideClip<T> where T : GuideClipMeta
{
    protected abstract bool IsOver { get; }

    protected sealed override void OnUpdate()
    {
        if (IsOver)
            Stop();
    }
}
