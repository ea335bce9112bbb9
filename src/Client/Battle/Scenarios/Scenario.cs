using System.Collections;

namespace Skirmish.Client;

/// <summary>
/// A short scripted show at the start or the end of a battle. It runs over several frames and tells when it is through,
/// unless it was cancelled.
/// </summary>
public abstract partial class Scenario
{
    private Action? _finishCallback;
    private bool _running;
    private Routine? _coroutine;

    public bool Running => _running;

    /// <summary>Of a scenario that is running already, only the callback is replaced.</summary>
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

        // Cleared first: the callback may start the scenario again.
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

    /// <summary>Whether it came to its end or was cancelled.</summary>
    protected virtual void OnStop() { }

    protected virtual IEnumerator RunCoroutine()
    {
        yield break;
    }

    private IEnumerator RunCoroutineWrapper()
    {
        // Whoever waits for the end waits for that of a show that fails too.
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
