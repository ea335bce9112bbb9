using System.Reflection;
using System.Xml.Linq;

namespace Skirmish.Engine;

internal sealed partial class TemplateBuilder
{
    private delegate void Part(TemplateBuilder builder, XElement element, SceneNode node, TemplateScope? scope);

    private static readonly string[] Roots = ["Screen", "Popup", "Page", "Widget", "Object"];

    /// <summary>Elements that are no nodes, but parts of the one around them.</summary>
    private static readonly Dictionary<string, Part> Parts = new()
    {
        ["Add"] = (builder, element, node, scope) => builder.Dress(node, node.Add(TypeFactory.GetTypeByName(element.Attribute("Class")!.Value)!), element, scope),
    };

    // Components that templates call by another name.
    private static readonly Dictionary<string, Type> Named = TypeFactory.GetTypes(typeof(Component))
        .Where(type => type.IsDefined(typeof(ElementAttribute)))
        .ToDictionary(type => type.GetCustomAttribute<ElementAttribute>()!.Name);

    /// <summary>The component that an element stands for; null for a bare node.</summary>
    private Type? TypeOf(XElement element)
    {
        var name = element.Name.LocalName;
        if (name == "Node")
            return null;
        if (Roots.Contains(name))
            name = element.Attribute("Class")?.Value ?? "";

        var type = Named.GetValueOrDefault(name) ?? TypeFactory.GetTypeByName(name);
        if (type == null || !typeof(Component).IsAssignableFrom(type))
            Note(element, $"there is no component {name}");
        return type;
    }

    private static XElement? WidgetFile(Type type) =>
        TemplateFile.Read(ResourceConfigAttribute.GetResouceKey(type) ?? $"Widgets/{type.Name}");
}
