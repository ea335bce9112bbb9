namespace Skirmish.Client;

/// <summary>A clip that is finished immediately.</summary>
public abstract class GuideAction<T> : GuideClip<T> where T : GuideClipMeta
{
    protected sealed override void OnStart()
    {
        Act();
        Stop();
    }

    protected abstract void Act();
}
