namespace Skirmish.Battle;

/// <summary>
/// Held while an effect runs that may start others. Effects that start each other without end are stopped at the same
/// point on every client: from there on nothing more starts until the outermost one is over.
/// </summary>
internal readonly ref struct EffectNesting
{
    private const int MaxDepth = 64;

    private static int _depth;
    private static bool _stopped;

    /// <summary>The effect may not start.</summary>
    public readonly bool TooDeep;

    public EffectNesting()
    {
        _depth++;
        if (_depth > MaxDepth && !_stopped)
        {
            _stopped = true;
            Log.Error("Functions or sequences start each other without end.");
        }

        TooDeep = _stopped;
    }

    public void Dispose()
    {
        _depth--;
        if (_depth == 0)
            _stopped = false;
    }
}
