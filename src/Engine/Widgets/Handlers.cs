using System.Reflection;

namespace Skirmish.Engine;

/// <summary>
/// Who is called when something happens to a control: first those that its template names, then those added by code. Each
/// call is guarded, and all on the list as it was are called, even if the first one destroys the screen.
/// </summary>
[TemplatePart]
public sealed class Handlers<T> : IHandlers
{
    [Stored] private TemplateCall[] _template = [];
    private Delegate[] _added = [];

    Type IHandlers.Told => typeof(T);

    void IHandlers.AddFromTemplate(TemplateCall call) => _template = [.. _template, call];

    /// <summary>Somebody is called.</summary>
    public bool IsHeard => _template.Length + _added.Length > 0;

    public void Add(Action handler) => _added = [.. _added, handler];

    public void Add(Action<T> handler) => _added = [.. _added, handler];

    public void Remove(Action handler) => RemoveLast(handler);

    public void Remove(Action<T> handler) => RemoveLast(handler);

    /// <summary>Takes off what code has added. What the template names stays.</summary>
    public void Clear() => _added = [];

    public void Raise(T what)
    {
        var added = _added;
        foreach (var call in _template)
            call.Run(what);
        foreach (var handler in added)
        {
            try
            {
                if (handler is Action plain)
                    plain();
                else
                    ((Action<T>)handler)(what);
            }
            catch (Exception e)
            {
                Guard.Report(e, handler.Target as EngineObject);
            }
        }
    }

    private void RemoveLast(Delegate handler)
    {
        var at = Array.LastIndexOf(_added, handler);
        if (at >= 0)
            _added = [.. _added[..at], .. _added[(at + 1)..]];
    }
}

internal interface IHandlers
{
    /// <summary>What the control tells its handlers.</summary>
    Type Told { get; }

    void AddFromTemplate(TemplateCall call);
}

/// <summary>A call that a template names: a method of a component, with a fixed argument if one is given.</summary>
[TemplatePart]
internal sealed class TemplateCall
{
    public Component Target;
    public string Method = "";
    public string? Argument;

    private MethodInfo? _method;
    private object?[]? _arguments;

    /// <summary>
    /// The method of this name, public or not, that takes nothing, the fixed argument, or else what the control tells.
    /// </summary>
    public static MethodInfo? Find(Type type, string name, bool fixedArgument, Type told)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var owner = type; owner != null; owner = owner.BaseType)
        {
            foreach (var method in owner.GetMethods(own))
            {
                if (method.Name == name && Fits(method.GetParameters()))
                    return method;
            }
        }
        return null;

        bool Fits(ParameterInfo[] parameters) => parameters.Length == 0
            ? !fixedArgument
            : parameters.Length == 1 && (fixedArgument || parameters[0].ParameterType.IsAssignableFrom(told));
    }

    public void Run<T>(T told)
    {
        if (!Target)
            return;
        try
        {
            if (_method == null)
                Bind(typeof(T));
            if (_arguments!.Length == 1 && Argument == null)
                _arguments[0] = told;
            _method!.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, _arguments, null);
        }
        catch (Exception e)
        {
            Guard.Report(e, Target);
        }
    }

    private void Bind(Type told)
    {
        _method = Find(Target.GetType(), Method, Argument != null, told)
            ?? throw new MissingMethodException(Target.GetType().Name, Method);
        var parameters = _method.GetParameters();
        _arguments = new object?[parameters.Length];
        if (Argument != null)
            _arguments[0] = TemplateValue.Parse(parameters[0].ParameterType, Argument);
    }
}
