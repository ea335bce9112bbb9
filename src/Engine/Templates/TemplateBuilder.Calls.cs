using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Skirmish.Engine;

internal sealed partial class TemplateBuilder
{
    /// <summary>Adds event handlers: "Method", or "Method(true)" with a fixed argument. Several are separated by spaces.</summary>
    private void AddCalls(IHandlers handlers, XAttribute attribute, TemplateScope? scope)
    {
        foreach (Match call in Call().Matches(attribute.Value))
        {
            var (method, argument) = (call.Groups["method"].Value, call.Groups["argument"]);
            var target = scope?.FindMethod(method, argument.Success, handlers.ArgumentType);
            if (!target)
                throw new FormatException($"no enclosing class has a matching method {method}");
            if (argument.Success)
                CheckName(ParameterOf(target, method, handlers.ArgumentType), argument.Value);
            handlers.AddFromTemplate(new() { Target = target, Method = method, Argument = argument.Success ? argument.Value : null });
            _called.Add((target, method));
        }
    }

    /// <summary>Like <see cref="AddCalls"/>, for a serialized callback. "Class.Method" is a static method.</summary>
    private static SerializableCallbackBase ReadCallback(Type type, XAttribute attribute, TemplateScope? scope)
    {
        var call = Call().Match(attribute.Value);
        var (path, argument) = (call.Groups["method"].Value, call.Groups["argument"]);
        var name = path[(path.LastIndexOf('.') + 1)..];
        var generic = type.BaseType!.GetGenericArguments();
        var argumentType = generic.Length > 1 ? generic[0] : typeof(void);

        var callback = (SerializableCallbackBase)Activator.CreateInstance(type)!;
        if (name != path)
            callback.SetMethod(path[..^(name.Length + 1)], null, name, generic.Length > 1);
        else if (scope?.FindMethod(name, argument.Success, argumentType) is { } target)
            callback.SetMethod(
                "", target, name, !argument.Success && generic.Length > 1, ReadArgument(target, name, argumentType, argument));
        else
            throw new FormatException($"no enclosing class has a matching method {name}");
        return callback;
    }

    private static Arg[] ReadArgument(Component target, string name, Type argumentType, Group argument)
    {
        if (!argument.Success)
            return [];
        return [Arg.Of(TemplateValue.Parse(ParameterOf(target, name, argumentType).ParameterType, argument.Value))];
    }

    private static ParameterInfo ParameterOf(Component target, string method, Type argumentType) =>
        TemplateCall.Find(target.GetType(), method, fixedArgument: true, argumentType)!.GetParameters()[0];

    private static void CheckName(ParameterInfo parameter, string name)
    {
        if (parameter.GetCustomAttribute<TypeSelectorAttribute>() is { } family
            && !Array.Exists(TypeFactory.GetTypes(family.TypeKey), type => type.Name == name))
            throw new FormatException($"there is no {parameter.Name} {name}");
    }

    [GeneratedRegex(@"(?<method>[\w.]+)(\((?<argument>[^)]*)\))?")]
    private static partial Regex Call();
}
