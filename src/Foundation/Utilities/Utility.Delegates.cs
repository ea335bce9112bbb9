namespace Skirmish.Foundation;

public static partial class Utility
{
    /// <summary>Whether every subscriber agrees, asked in order until one does not; without any they do.</summary>
    public static bool CheckAll<T>(Predicate<T>? filter, T param)
    {
        foreach (var agrees in Delegate.EnumerateInvocationList(filter))
        {
            if (!agrees(param))
                return false;
        }
        return true;
    }

    /// <summary>Whether some subscriber agrees.</summary>
    public static bool CheckAny<T>(Predicate<T>? filter, T param)
    {
        foreach (var agrees in Delegate.EnumerateInvocationList(filter))
        {
            if (agrees(param))
                return true;
        }
        return false;
    }
}
