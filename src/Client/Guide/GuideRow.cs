namespace Skirmish.Client;

/// <summary>A step that runs others, one after the other, once or as often as it likes.</summary>
public abstract class GuideRow<T> : GuideClip<T> where T : GuideClipMeta
{
    private GuideClip[] _clips = [];
    private int _current;

    public sealed override IEnumerable<GuideClip> Waiting => _current < _clips.Length ? _clips[_current].Waiting : [];

    /// <summary>Asked at the beginning of each pass.</summary>
    protected abstract GuideClipRes[] Clips { get; }

    /// <summary>Asked at the end of each pass: there is no other.</summary>
    protected virtual bool IsDone => true;

    protected override void OnStart() => BeginPass();

    // Steps that all end at once make one pass in each frame, and not an endless one in this.
    protected sealed override void OnUpdate()
    {
        if (_current < _clips.Length)
        {
            _clips[_current].Update();
            GoOn();
        }
        if (IsRunning && _current >= _clips.Length)
            BeginPass();
    }

    protected sealed override void OnStop()
    {
        if (_current < _clips.Length)
            _clips[_current].Stop();
        _clips = [];
    }

    private void BeginPass()
    {
        _clips = [.. Clips.Select(res => Create(Guide, res)).OfType<GuideClip>()];
        _current = 0;
        if (_clips.Length > 0)
            _clips[0].Start();
        GoOn();
    }

    // Any of them may stop the whole guide, and this with it.
    private void GoOn()
    {
        while (IsRunning && _current < _clips.Length && _clips[_current].State == GuideClipState.Stop)
        {
            if (++_current < _clips.Length)
                _clips[_current].Start();
        }
        if (IsRunning && _current >= _clips.Length && IsDone)
            Stop();
    }
}
