using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>
/// The attributes of <c>styles.xml</c>, by kind of element and by name of style, so that one file decides how everything looks.
/// </summary>
internal static class TemplateStyles
{
    private static Dictionary<string, XAttribute[]> _entries = Read();

    public static void Reload() => _entries = Read();

    /// <summary>The element's attributes with what its kind and its styles add. The element's own win, then later styles.</summary>
    public static Dictionary<string, XAttribute> AttributesOf(XElement element)
    {
        string[] styles = [element.Name.LocalName, .. element.Attribute("Style")?.Value.Split(' ') ?? []];
        var all = new Dictionary<string, XAttribute>();
        foreach (var attribute in styles.SelectMany(name => _entries.GetValueOrDefault(name, [])).Concat(element.Attributes()))
            all[attribute.Name.LocalName] = attribute;
        return all;
    }

    public static bool Knows(string style) => _entries.ContainsKey(style);

    private static Dictionary<string, XAttribute[]> Read()
    {
        var file = TemplateFile.Read("styles");
        return file == null ? [] : file.Elements().ToDictionary(style => style.Name.LocalName, style => style.Attributes().ToArray());
    }
}
