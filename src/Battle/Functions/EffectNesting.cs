namespace Skirmish.Battle;

/// <summary>
/// Ends effects that start each other without end, at the same point on every client: from there on nothing more starts
/// until the outermost effect is over.
/// </summary>
internal static class EffectNesting
{
    private const int MaxDepth = 64;

    private static int _depth;
    private static bool _tooDeep;

    /// <summary>False when the effect may not start; otherwise <see cref="Leave"/> has to follow.</summary>
    public static bool Enter()
    {
        if (_depth == MaxDepth && !_tooDeep)
        {
            _tooDeep = true;
            Log.Error("Functions or sequences start each other without end.");
        }

        if (_tooDeep)
            return false;

        _depth++;
        return true;
    }

    public static void Leave()
    {
        if (--_depth == 0)
            _tooDeep = false;
    }
}
