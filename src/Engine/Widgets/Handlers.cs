using System.Reflection;

namespace Skirmish.Engine;

/// <summary>
/// The handlers of a control's event. Those from the template are called first, then those that were added by code. Exceptions are
/// logged. Handlers from the template are skipped if their component was destroyed.
/// </summary>
[TemplatePart]
public sealed class Handlers<T> : IHandlers
{
    [Stored] private TemplateCall[] _template = [];
    private Delegate[] _added = [];

    Type IHandlers.ArgumentType => typeof(T);

    void IHandlers.AddFromTemplate(TemplateCall call) => _template = [.. _template, call];

    /// <summary>True if there is at least one handler.</summary>
    public bool HasHandlers => _template.Length + _added.Length > 0;

    public void Add(Action handler) => _added = [.. _added, handler];

    public void Add(Action<T> handler) => _added = [.. _added, handler];

    public void Remove(Action handler) => RemoveLast(handler);

    public void Remove(Action<T> handler) => RemoveLast(handler);

    /// <summary>Removes all handlers that were added by code, but not those from the template.</summary>
    public void Clear() => _added = [];

    public void Raise(T argument)
    {
        var added = _added;
        foreach (var call in _template)
            call.Run(argument);
        foreach (var handler in added)
        {
            try
            {
                if (handler is Action plain)
                    plain();
                else
                    ((Action<T>)handler)(argument);
            }
            catch (Exception e)
            {
                Guard.Report(e, handler.Target as EngineObject);
            }
        }
    }

    private void RemoveLast(Delegate handler)
    {
        var index = Array.LastIndexOf(_added, handler);
        if (index >= 0)
            _added = [.. _added[..index], .. _added[(index + 1)..]];
    }
}

internal interface IHandlers
{
    /// <summary>The type of the event's argument.</summary>
    Type ArgumentType { get; }

    void AddFromTemplate(TemplateCall call);
}

/// <summary>An event handler from a template: a method of a component, optionally with a fixed argument.</summary>
[TemplatePart]
internal sealed class TemplateCall
{
    public Component Target;
    public string Method = "";
    public string? Argument;

    private MethodInfo? _method;
    private object?[]? _arguments;

    /// <summary>
    /// Finds a method by name. It must have no parameters, or one for the fixed argument or the event's argument. Can be private.
    /// </summary>
    public static MethodInfo? Find(Type type, string name, bool fixedArgument, Type argumentType)
    {
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var owner = type; owner != null; owner = owner.BaseType)
        {
            foreach (var method in owner.GetMethods(flags))
            {
                if (method.Name == name && Accepts(method.GetParameters()))
                    return method;
            }
        }
        return null;

        bool Accepts(ParameterInfo[] parameters) => parameters.Length == 0
            ? !fixedArgument
            : parameters.Length == 1 && (fixedArgument || parameters[0].ParameterType.IsAssignableFrom(argumentType));
    }

    public void Run<T>(T argument)
    {
        if (!Target)
            return;
        try
        {
            if (_method == null)
                Bind(typeof(T));
            if (_arguments!.Length == 1 && Argument == null)
                _arguments[0] = argument;
            _method!.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, _arguments, null);
        }
        catch (Exception e)
        {
            Guard.Report(e, Target);
        }
    }

    private void Bind(Type argumentType)
    {
        _method = Find(Target.GetType(), Method, Argument != null, argumentType)
            ?? throw new MissingMethodException(Target.GetType().Name, Method);
        var parameters = _method.GetParameters();
        _arguments = new object?[parameters.Length];
        if (Argument != null)
            _arguments[0] = TemplateValue.Parse(parameters[0].ParameterType, Argument);
    }
}
