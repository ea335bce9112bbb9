namespace Skirmish.Battle;

/// <summary>
/// Guards against infinite recursion of functions and sequences. If the nesting is too deep, no more effects start until the outermost one
/// has ended. The limit is deterministic, so all clients stop at the same point.
/// </summary>
internal readonly ref struct RecursionGuard
{
    private const int MaxDepth = 64;

    private static int _depth;
    private static bool _stopped;

    /// <summary>True if the effect must not start.</summary>
    public readonly bool TooDeep;

    public RecursionGuard()
    {
        _depth++;
        if (_depth > MaxDepth && !_stopped)
        {
            _stopped = true;
            Log.Error("Infinite recursion of functions or sequences.");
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
