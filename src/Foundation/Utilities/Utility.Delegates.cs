namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>True if all handlers return true, or if there are none. Stops at the first that returns false.</summary>
    public static bool CheckAll<T>(Predicate<T>? filter, T param)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(filter))
        {
            if (!handler(param))
                return false;
        }
        return true;
    }

    /// <summary>True if at least one handler returns true.</summary>
    public static bool CheckAny<T>(Predicate<T>? filter, T param)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(filter))
        {
            if (handler(param))
                return true;
        }
        return false;
    }
}
