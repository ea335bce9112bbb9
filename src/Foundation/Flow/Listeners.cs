namespace Skirmish.Foundation;

/// <summary>
/// Tells all who listen to a delegate, also when one of them fails. A battle tells everything this way: what a screen does wrong
/// must not end a frame that other machines compute to its end.
/// </summary>
public static class Listeners
{
    public static void Raise(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Report(e, listener);
            }
        }
    }

    public static void Raise<T>(this Action<T>? listeners, T what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(what);
            }
            catch (Exception e)
            {
                Report(e, listener);
            }
        }
    }

    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second);
            }
            catch (Exception e)
            {
                Report(e, listener);
            }
        }
    }

    public static void Raise<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second, third);
            }
            catch (Exception e)
            {
                Report(e, listener);
            }
        }
    }

    public static void Raise<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? listeners, T1 first, T2 second, T3 third, T4 fourth)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second, third, fourth);
            }
            catch (Exception e)
            {
                Report(e, listener);
            }
        }
    }

    /// <summary>For delegates of a shape of their own.</summary>
    public static void Report(Exception e, Delegate listener) =>
        Log.Exception(e, $"{listener.Method.DeclaringType?.Name}.{listener.Method.Name} failed on a change");
}
