using System.Reflection;
using System.Xml.Linq;

namespace Skirmish.Engine;

internal sealed partial class TemplateBuilder
{
    private static readonly string[] Roots = ["Screen", "Popup", "Page", "Widget", "Object"];

    // Components with a different name in templates.
    private static readonly Dictionary<string, Type> Named = TypeFactory.GetTypes(typeof(Component))
        .Where(type => type.IsDefined(typeof(ElementAttribute)))
        .ToDictionary(type => type.GetCustomAttribute<ElementAttribute>()!.Name);

    private static readonly Dictionary<string, Type> AddedFor = TypeFactory.GetTypes(typeof(Component))
        .SelectMany(type => (type.GetCustomAttribute<AddedForAttribute>()?.Attributes ?? []).Select(name => (name, type)))
        .ToDictionary(pair => pair.name, pair => pair.type);

    /// <summary>The component for an element. Null for a plain node.</summary>
    private Type? TypeOf(XElement element)
    {
        var name = element.Name.LocalName;
        if (name == "Node")
            return null;
        return FindType(element, Roots.Contains(name) || Parts.ContainsKey(name) ? element.Attribute("Class")?.Value ?? "" : name);
    }

    private Type? FindType(XElement element, string name)
    {
        var type = Named.GetValueOrDefault(name) ?? TypeFactory.GetTypeByName(name);
        if (type != null && typeof(Component).IsAssignableFrom(type))
            return type;
        AddProblem(element, $"there is no component {name}");
        return null;
    }

    private static XElement? WidgetFile(Type type) =>
        TemplateFile.Read(ResourceConfigAttribute.GetResouceKey(type) ?? $"Widgets/{type.Name}");
}
