namespace Skirmish.Battle;

/// <summary>A routine of the battle logic. Each number it yields is a wait in battle milliseconds.</summary>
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

    /// <summary>Time left over when a wait ends is not carried into the next one.</summary>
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
