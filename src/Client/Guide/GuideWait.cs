namespace Skirmish.Client;

/// <summary>A clip that waits for a condition. It is checked once per frame, but not when the clip starts.</summary>
public abstract class GuideWait<T> : GuideClip<T> where T : GuideClipMeta
{
    protected abstract bool IsOver { get; }

    protected sealed override void OnUpdate()
    {
        if (IsOver)
            Stop();
    }
}
