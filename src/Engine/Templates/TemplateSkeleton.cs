using System.Reflection;
using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>
/// Generates the elements that a class needs in its template: as a starting point for authors, and at run time for missing nodes.
/// </summary>
internal static class TemplateSkeleton
{
    /// <summary>The field that contains the canvases of a screen. It is set automatically.</summary>
    public const string Canvases = "canvasList";

    private const string ListItemCount = "3";

    // Elements of the engine that are visible. Other components are added to existing nodes.
    private static readonly string[] VisibleElements =
    [
        "Image", "Picture", "Text", "Button", "Toggle", "Slider", "DropDown", "Input", "Scroll", "Mask", "Canvas", "Particles", "Model",
        "Sprite",
    ];

    /// <summary>Generates a whole file.</summary>
    public static XElement File(Type type)
    {
        var fields = TemplateField.Of(type)
            .Where(field => TemplateScope.IsNode(field.Type) && !field.IsOptional && field.Name != Canvases).ToArray();
        var root = new XElement(RootOf(type), new XAttribute("Class", type.Name));
        if (fields.Where(field => !NeedsNode(field)).Select(field => field.Name).ToArray() is { Length: > 0 } parts)
            root.Add(new XAttribute("As", string.Join(' ', parts)));
        root.Add(Panel(fields.Where(NeedsNode), Controls(type)));
        return root;
    }

    /// <summary>Arranges the elements in a grid. Each shows its name. Those with similar names are side by side.</summary>
    public static XElement Panel(IEnumerable<TemplateField> fields, IEnumerable<string> methods) => new(
        "Grid", new XAttribute("At", "fill 8"), new XAttribute("Cell", "150 36"), new XAttribute("Gap", "4"),
        fields.OrderBy(field => WithoutTypePrefix(field.Name), StringComparer.Ordinal).Select(ElementFor),
        methods.Select(method => new XElement("Button", new XAttribute("Text", method), new XAttribute("Click", method))));

    /// <summary>The methods that must be called by a control.</summary>
    public static IEnumerable<string> Controls(Type type) => type
        .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(method => method.IsDefined(typeof(ControlAttribute)))
        .Select(method => method.Name).Distinct();

    /// <summary>True if the field needs its own node.</summary>
    public static bool NeedsNode(TemplateField field)
    {
        var type = field.ItemType;
        return type == typeof(SceneNode) || type.Assembly != typeof(Component).Assembly
            || VisibleElements.Contains(ElementAttribute.NameOf(type));
    }

    /// <summary>Classes with a field for canvases are screens.</summary>
    public static string RootOf(Type type) => TemplateField.Of(type).Any(field => field.Name == Canvases) ? "Screen" : "Widget";

    private static XElement ElementFor(TemplateField field)
    {
        var kind = field.ItemType == typeof(SceneNode) ? "Image" : ElementAttribute.NameOf(field.ItemType);
        var element = new XElement(kind, new XAttribute("Name", field.Name));
        if (kind == "Image")
            element.Add(new XAttribute("Style", "tile"));
        if (kind is "Text" or "Button")
            element.Add(new XAttribute("Text", field.Name));
        else if (VisibleElements.Contains(kind))
            element.Add(new XElement("Text", new XAttribute("At", "fill"), new XAttribute("Text", field.Name)));
        if (field.IsList)
            element.Add(new XAttribute("Times", ListItemCount));
        return element;
    }

    /// <summary>
    /// Removes the first word of a name, which describes the type. This way, "TxtVipLevel" and "ObjVip" are side by side.
    /// </summary>
    private static string WithoutTypePrefix(string name)
    {
        var second = name.AsSpan(1).IndexOfAnyInRange('A', 'Z') + 1;
        return second > 0 ? name[second..] : name;
    }
}
