namespace Skirmish.Client;

/// <summary>A step that is over as soon as it is done.</summary>
public abstract class GuideAction<T> : GuideClip<T> where T : GuideClipMeta
{
    protected sealed override void OnStart()
    {
        Act();
        Stop();
    }

    protected abstract void Act();
}
