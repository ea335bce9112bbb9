namespace Skirmish.Client;

/// <summary>A clip that runs a list of clips in sequence, once or repeatedly.</summary>
public abstract class GuideSequence<T> : GuideClip<T> where T : GuideClipMeta
{
    private GuideClip[] _clips = [];
    private int _current;

    public sealed override IEnumerable<GuideClip> Waiting => _current < _clips.Length ? _clips[_current].Waiting : [];

    /// <summary>Read at the start of each pass.</summary>
    protected abstract GuideClipRes[] Clips { get; }

    /// <summary>Read at the end of each pass. True ends the clip.</summary>
    protected virtual bool IsDone => true;

    protected override void OnStart() => BeginPass();

    // Runs at most one pass per frame, because a loop of clips that finish immediately would never return.
    protected sealed override void OnUpdate()
    {
        if (_current < _clips.Length)
        {
            _clips[_current].Update();
            StartNext();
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
        StartNext();
    }

    // Checks IsRunning after each clip, because a clip can stop the whole guide, including this sequence.
    private void StartNext()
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
