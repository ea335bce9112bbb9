using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>
/// The attributes of <c>styles.xml</c>, by kind of element and by name of style, so that one file decides how everything looks.
/// </summary>
internal sealed class TemplateStyles(XElement? file)
{
    private const string Ink = "Ink";

    private readonly Dictionary<string, XAttribute[]> _entries =
        file?.Elements().ToDictionary(style => style.Name.LocalName, style => style.Attributes().ToArray()) ?? [];

    public bool Knows(string style) => _entries.ContainsKey(style);

    /// <summary>The element's attributes with what its kind and its styles add. The element's own win, then later styles.</summary>
    public IEnumerable<XAttribute> AttributesOf(XElement element)
    {
        string[] inks = element.Name == "Text" ? InksOn(element) : [];
        string[] styles = [element.Name.LocalName, .. inks, .. Named(element).Select(style => Written(style, inks))];
        var all = new Dictionary<string, XAttribute>();
        foreach (var attribute in styles.SelectMany(name => _entries.GetValueOrDefault(name, [])).Concat(element.Attributes()))
            all[attribute.Name.LocalName] = attribute;
        all.Remove(Ink);
        return all.Values;
    }

    /// <summary>
    /// The styles of whatever is written on an element: the <c>Ink</c> of the nearest one around that has any, after the ink
    /// that this one is made of.
    /// </summary>
    private string[] InksOn(XElement text)
    {
        var on = Around(text);
        while (on != null && InkOf(on) == null)
            on = Around(on);

        var inks = new List<string>();
        for (var ink = on == null ? null : InkOf(on); ink != null; ink = InkOf(ink))
            inks.Insert(0, ink);
        return [.. inks];
    }

    /// <summary>"faint" is "ink-faint" where things are written in "ink", if there is such a style.</summary>
    private string Written(string style, string[] inks) => inks.Select(ink => $"{ink}-{style}").LastOrDefault(Knows) ?? style;

    private string? InkOf(XElement element) =>
        element.Attribute(Ink)?.Value ?? Named(element).Reverse().Append(element.Name.LocalName).Select(InkOf).FirstOrDefault(ink => ink != null);

    private string? InkOf(string style) => _entries.GetValueOrDefault(style, []).FirstOrDefault(attribute => attribute.Name == Ink)?.Value;

    /// <summary>Captions and the files of widgets hang at the element that brought them in.</summary>
    private static XElement? Around(XElement element) => element.Parent ?? element.Annotation<XElement>();

    private static string[] Named(XElement element) => element.Attribute("Style")?.Value.Split(' ') ?? [];
}
