namespace Skirmish.Battle;

/// <summary>A coroutine of the battle logic. Each yielded number is a wait in battle milliseconds.</summary>
public sealed class LogicCoroutine : LinkNode<LogicCoroutine>
{
    private int _waitMs;

    public IEnumerator<int>? Enumerator { get; private set; }
    public bool Active => Enumerator != null;

    public void Start(IEnumerator<int> itor)
    {
        Enumerator = itor;
        _waitMs = 0;
    }

    public void Stop() => Enumerator = null;

    /// <summary>If an update is longer than the rest of the wait, the difference is not carried over to the next wait.</summary>
    public void Update(int deltaMs)
    {
        if (Enumerator is not { } itor)
            return;

        if (deltaMs < _waitMs)
            _waitMs -= deltaMs;
        else if (itor.MoveNext())
            _waitMs = itor.Current;
        else
            Stop();
    }
}
