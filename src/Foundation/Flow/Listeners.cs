namespace Skirmish.Foundation;

/// <summary>
/// Invokes all handlers of a delegate, even if one of them throws. Battle events are raised this way, because an exception in a
/// view must not interrupt a frame of the deterministic simulation.
/// </summary>
public static class Listeners
{
    public static void Raise(this Action? listeners) => InvokeAll(listeners, 0, static (listener, _) => listener());

    public static void Raise<T>(this Action<T>? listeners, T arg) =>
        InvokeAll(listeners, arg, static (listener, arg) => listener(arg));

    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        InvokeAll(listeners, (first, second), static (listener, arg) => listener(arg.first, arg.second));

    public static void Raise<T1, T2, T3>(this Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third) =>
        InvokeAll(listeners, (first, second, third), static (listener, arg) => listener(arg.first, arg.second, arg.third));

    public static void Raise<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? listeners, T1 first, T2 second, T3 third, T4 fourth) =>
        InvokeAll(
            listeners, (first, second, third, fourth),
            static (listener, arg) => listener(arg.first, arg.second, arg.third, arg.fourth));

    /// <summary>Logs an exception of a handler. For delegate types without a matching overload.</summary>
    public static void Report(Exception e, Delegate listener) =>
        Log.Exception(e, $"{listener.Method.DeclaringType?.Name}.{listener.Method.Name} threw an exception");

    private static void InvokeAll<TListener, T>(TListener? listeners, T arg, Action<TListener, T> call) where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, arg);
            }
            catch (Exception e)
            {
                Report(e, listener);
            }
        }
    }
}
