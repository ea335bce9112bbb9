using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Skirmish.Engine;

internal sealed partial class TemplateBuilder
{
    private delegate void Setter(SceneNode node, string value);

    // What every element understands. Anything else is a field of its component, or of another one on the node.
    private static readonly Dictionary<string, Setter?> Common = new()
    {
        ["Name"] = null,
        ["As"] = null,
        ["Class"] = null,
        ["Style"] = null,
        ["Times"] = null,
        ["Active"] = (node, value) => node.SetActive(bool.Parse(value)),
        ["At"] = (node, value) => Place.Parse(value).Apply(node.GetOrAdd<Rectangle>()),
        ["Pos"] = (node, value) => node.LocalPosition = new((Vector2)TemplateValue.Parse(typeof(Vector2), value)!, 0),
        ["Turn"] = (node, value) => node.LocalAngle = TemplateValue.Number(value),
        ["Scale"] = (node, value) => node.LocalScale = new(TemplateValue.Number(value)),
    };

    /// <summary>Sets what the element's attributes say, looking for names in the scope.</summary>
    private void Dress(SceneNode node, Component? component, XElement element, TemplateScope? scope)
    {
        foreach (var attribute in _styles.AttributesOf(element))
        {
            if (Common.TryGetValue(attribute.Name.LocalName, out var set))
                Try(attribute, () => set?.Invoke(node, attribute.Value));
            else
                Try(attribute, () => SetField(node, component, attribute, scope));
        }
    }

    private void SetField(SceneNode node, Component? component, XAttribute attribute, TemplateScope? scope)
    {
        var name = attribute.Name.LocalName.Replace("Field.", "");
        var (owner, field) = FindField(node, component, name);
        if (field == null)
            Note(attribute, $"nothing here has a field {name}");
        else if (field.Field.GetValue(owner) is IHandlers handlers)
            AddCalls(handlers, attribute, scope);
        else if (typeof(SerializableCallbackBase).IsAssignableFrom(field.Type))
            field.Set(owner!, ReadCallback(field.Type, attribute, scope));
        else if (TemplateScope.IsNode(field.Type))
            _references.Add(() => Try(attribute, () => TemplateScope.Fill(owner!, field, FindNodes(attribute.Value, node, scope))));
        else
            field.Set(owner!, TemplateValue.Parse(field.Type, attribute.Value));
    }

    private static (Component? Owner, TemplateField? Field) FindField(SceneNode node, Component? first, string name)
    {
        foreach (var component in first ? node.Components.Prepend(first) : node.Components)
        {
            if (TemplateField.Of(component.GetType()).FirstOrDefault(field => field.Name == name) is { } field)
                return (component, field);
        }
        return (null, null);
    }

    private static SceneNode[] FindNodes(string names, SceneNode self, TemplateScope? scope) =>
    [
        .. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(name =>
            name == "." ? [self]
            : scope?.Find(name) is { Length: > 0 } found ? found
            : throw new FormatException($"there is no node {name}")),
    ];

    private void AddCalls(IHandlers handlers, XAttribute attribute, TemplateScope? scope)
    {
        foreach (Match call in Call().Matches(attribute.Value))
        {
            var (method, argument) = (call.Groups["method"].Value, call.Groups["argument"]);
            var target = scope?.FindMethod(method, argument.Success, handlers.Told);
            if (target)
                handlers.AddFromTemplate(new() { Target = target, Method = method, Argument = argument.Success ? argument.Value : null });
            else
                Note(attribute, $"no class around has a fitting method {method}");
        }
    }

    /// <summary>"Method", "Method(5)", or "Class.Method" for a static one.</summary>
    private static SerializableCallbackBase ReadCallback(Type type, XAttribute attribute, TemplateScope? scope)
    {
        var call = Call().Match(attribute.Value);
        var (path, argument) = (call.Groups["method"].Value, call.Groups["argument"]);
        var name = path[(path.LastIndexOf('.') + 1)..];
        var generic = type.BaseType!.GetGenericArguments();
        var told = generic.Length > 1 ? generic[0] : typeof(void);

        var callback = (SerializableCallbackBase)Activator.CreateInstance(type)!;
        if (name != path)
            callback.SetMethod(path[..^(name.Length + 1)], null, name, generic.Length > 1);
        else if (scope?.FindMethod(name, argument.Success, told) is { } target)
            callback.SetMethod("", target, name, !argument.Success && generic.Length > 1, ReadArgument(target, name, told, argument));
        else
            throw new FormatException($"no class around has a fitting method {name}");
        return callback;
    }

    private static Arg[] ReadArgument(Component target, string name, Type told, Group argument)
    {
        if (!argument.Success)
            return [];
        var type = TemplateCall.Find(target.GetType(), name, true, told)!.GetParameters()[0].ParameterType;
        return [Arg.Of(TemplateValue.Parse(type, argument.Value))];
    }

    [GeneratedRegex(@"(?<method>[\w.]+)(\((?<argument>[^)]*)\))?")]
    private static partial Regex Call();
}
