using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// A short scripted sequence at the start or the end of a battle. Runs as a coroutine, and calls back when it has finished, but not
/// when it was cancelled.
/// </summary>
public abstract partial class Scenario
{
    private Action? _finishCallback;
    private bool _running;
    private Routine? _coroutine;

    public bool Running => _running;

    /// <summary>If the scenario is already running, only replaces the callback.</summary>
    public void Start(Action? callback)
    {
        _finishCallback = callback;
        if (_running)
            return;

        _running = true;
        OnStart();
        Scheduler.Instance.StartCoroutine(RunCoroutineWrapper(), ref _coroutine);
    }

    public void Finish()
    {
        if (!Stop())
            return;

        // Clear the field first, because the callback may start the scenario again.
        var callback = _finishCallback;
        _finishCallback = null;
        callback?.Invoke();
    }

    public void Cancel()
    {
        if (Stop())
            _finishCallback = null;
    }

    protected virtual void OnStart() { }

    /// <summary>Called after the scenario has finished or was cancelled.</summary>
    protected virtual void OnStop() { }

    protected virtual IEnumerator RunCoroutine()
    {
        yield break;
    }

    private IEnumerator RunCoroutineWrapper()
    {
        // Call back even if the coroutine throws, because the battle waits for the end of the scenario.
        try
        {
            yield return RunCoroutine();
        }
        finally
        {
            Finish();
        }
    }

    private bool Stop()
    {
        if (!_running)
            return false;

        _running = false;
        Scheduler.Instance.StopCoroutine(ref _coroutine);
        ReleaseCamera();
        OnStop();
        return true;
    }
}
