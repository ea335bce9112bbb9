using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>
/// The attributes of <c>styles.xml</c>, by kind of element and by name of style, so that one file decides how everything looks.
/// </summary>
internal sealed class TemplateStyles(XElement? file)
{
    private readonly Dictionary<string, XAttribute[]> _entries =
        file?.Elements().ToDictionary(style => style.Name.LocalName, style => style.Attributes().ToArray()) ?? [];

    public bool Knows(string style) => _entries.ContainsKey(style);

    /// <summary>The element's attributes with what its kind and its styles add. The element's own win, then later styles.</summary>
    public IEnumerable<XAttribute> AttributesOf(XElement element)
    {
        string[] styles = [element.Name.LocalName, .. element.Attribute("Style")?.Value.Split(' ') ?? []];
        var all = new Dictionary<string, XAttribute>();
        foreach (var attribute in styles.SelectMany(name => _entries.GetValueOrDefault(name, [])).Concat(element.Attributes()))
            all[attribute.Name.LocalName] = attribute;
        return all.Values;
    }
}
