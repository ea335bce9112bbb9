using System.Reflection;

namespace Skirmish.Transport;

/// <summary>Dispatches messages to the marked methods of registered objects, in the order of registration.</summary>
public abstract class MsgCallbackDict<TId, TMsg, TAttribute>
    where TId : struct, Enum
    where TAttribute : MsgCallbackAttribute<TId>
{
    // Cached by class, and shared by all connections.
    private static readonly Dictionary<Type, List<(TId Id, MethodInfo Method)>> InstanceCallbackMethods = [];

    private readonly Dictionary<TId, Action<TMsg>?> _instanceDict = [];

    /// <summary>An object that registers twice is called twice.</summary>
    public void RegisterMsgCallback(object? handler)
    {
        foreach (var (id, method) in MethodsOf(handler))
            _instanceDict[id] = _instanceDict.GetValueOrDefault(id) + method.CreateDelegate<Action<TMsg>>(handler);
    }

    public void UnregisterMsgCallback(object? handler)
    {
        foreach (var (id, method) in MethodsOf(handler))
            _instanceDict[id] = _instanceDict.GetValueOrDefault(id) - method.CreateDelegate<Action<TMsg>>(handler);
    }

    /// <summary>
    /// Returns false if the id has no handler. An exception in one handler does not keep the message from the others.
    /// </summary>
    protected bool Handle(TId id, TMsg msg) => Call(_instanceDict.GetValueOrDefault(id), msg);

    protected static bool Call(Action<TMsg>? handlers, TMsg msg)
    {
        foreach (var handle in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handle(msg);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"{handle.Method.DeclaringType?.Name}.{handle.Method.Name} failed on a message");
            }
        }
        return handlers != null;
    }

    protected static List<(TId Id, MethodInfo Method)> FindMethods(Type type, BindingFlags kind) =>
    [
        .. from method in type.GetMethods(kind | BindingFlags.Public | BindingFlags.NonPublic)
           from attribute in method.GetCustomAttributes<TAttribute>(inherit: true)
           select (attribute.MsgId, method),
    ];

    private static List<(TId Id, MethodInfo Method)> MethodsOf(object? handler)
    {
        if (handler == null)
            return [];

        var type = handler.GetType();
        if (!InstanceCallbackMethods.TryGetValue(type, out var methods))
            InstanceCallbackMethods[type] = methods = FindMethods(type, BindingFlags.Instance);
        return methods;
    }
}
