using System.Reflection;

namespace Skirmish.Engine;

/// <summary>Allows serialized data to call a static method, or all static methods of a class.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Method | AttributeTargets.Property)]
public sealed class SerializableCallbackAttribute : Attribute;

/// <summary>
/// A serialized method call: the name of an instance or static method, with stored arguments or those of the caller. The method is
/// looked up on the first call.
/// </summary>
[TemplatePart]
public abstract class SerializableCallbackBase
{
    private const BindingFlags AnyAccess =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly | BindingFlags.ExactBinding;

    [Stored] private EngineObject? _target;
    [Stored] private string _typeName = "";
    [Stored] private string _methodName = "";
    [Stored] private Arg[] _args = [];
    [Stored] private bool _dynamic;

    private object?[]? _values;
    private Func<object?[], object?>? _call;

    public EngineObject? target { get => _target; set => SetField(out _target, value); }

    /// <summary>The class of a static method, with or without its namespace. Empty for methods of the target.</summary>
    public string typeName { get => _typeName; set => SetField(out _typeName, value); }

    public string methodName { get => _methodName; set => SetField(out _methodName, value); }

    /// <summary>If true, the caller's arguments are used instead of the stored ones.</summary>
    public bool dynamic { get => _dynamic; set => SetField(out _dynamic, value); }

    public object?[] Args => _values ??= Array.ConvertAll(_args, arg => arg.GetValue());

    public Type?[] ArgTypes => Array.ConvertAll(_args, arg => Arg.RealType(arg.argType));

    public void SetMethod(string typeName, EngineObject? target, string methodName, bool dynamic, params Arg[] args)
    {
        (_typeName, _target, _methodName, _dynamic, _args) = (typeName, target, methodName, dynamic, args);
        ClearCache();
    }

    public void ClearCache() => (_values, _call) = (null, null);

    private protected object? Call(Type result, Type[] parameters, params object?[] arguments)
    {
        _call ??= Bind(result, _dynamic ? parameters : StoredTypes(result));
        return _call(_dynamic ? arguments : Args);
    }

    /// <summary>If there is no target, or the class does not exist, calls do nothing and return null.</summary>
    private Func<object?[], object?> Bind(Type result, Type[] parameters)
    {
        var type = _typeName != "" ? FindClass(_typeName) : _target ? _target.GetType() : null;
        if (_methodName == "" || type == null)
            return _ => null;

        var method = _typeName == ""
            ? FindMethod(type, BindingFlags.Instance, parameters)
            : FindMethod(type, BindingFlags.Static, parameters);
        if (method == null || !IsCompatible(result, method.ReturnType) || (method.IsStatic && !IsPublished(method)))
            throw new ArgumentException($"{type.Name} has no method {_methodName} that this callback may call");
        var self = method.IsStatic ? null : _target;
        return arguments => method.Invoke(self, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    private MethodInfo? FindMethod(Type? type, BindingFlags kind, Type[] parameters)
    {
        for (; type != null; type = type.BaseType)
        {
            if (type.GetMethod(_methodName, kind | AnyAccess, parameters) is { } method)
                return method;
        }
        return null;
    }

    private Type[] StoredTypes(Type result)
    {
        if (_methodName == "")
            return [];
        if (_args.Length > 4)
            throw new ArgumentException($"{(result == typeof(void) ? _args.Length : _args.Length + 1)}args");
        return Array.ConvertAll(ArgTypes, type => type ?? throw new ArgumentException("A stored argument has no type"));
    }

    private static bool IsCompatible(Type expected, Type actual) =>
        expected == actual || (!actual.IsValueType && expected.IsAssignableFrom(actual));

    // Restricts calls to this program's own classes, because data could contain any class name.
    private static Type? FindClass(string name) => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name!.StartsWith("Skirmish.", StringComparison.Ordinal))
        .Select(assembly => assembly.GetType(name) ?? assembly.GetType($"{assembly.GetName().Name}.{name}"))
        .FirstOrDefault(type => type != null);

    private static bool IsPublished(MethodInfo method) =>
        method.IsDefined(typeof(SerializableCallbackAttribute)) || method.DeclaringType!.IsDefined(typeof(SerializableCallbackAttribute));

    private void SetField<T>(out T field, T value)
    {
        field = value;
        ClearCache();
    }
}
