using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>The attributes in <c>styles.xml</c>, by element and style name. Determines the appearance of all templates.</summary>
internal sealed class TemplateStyles(XElement? file)
{
    private const string Ink = "Ink";

    private readonly Dictionary<string, XAttribute[]> _entries =
        file?.Elements().ToDictionary(style => style.Name.LocalName, style => style.Attributes().ToArray()) ?? [];

    public bool HasStyle(string style) => _entries.ContainsKey(style);

    /// <summary>
    /// Returns the attributes of the element and of all styles that apply to it. The element's own attributes have priority, then its
    /// styles (the last one first), the text style of the background, and the style of the element's type.
    /// </summary>
    public IEnumerable<XAttribute> AttributesOf(XElement element)
    {
        string[] inks = element.Name == "Text" ? InksOn(element) : [];
        string[] styles = [element.Name.LocalName, .. inks, .. StylesOf(element).Select(style => WithInk(style, inks))];
        var all = new Dictionary<string, XAttribute>();
        foreach (var attribute in styles.SelectMany(name => _entries.GetValueOrDefault(name, [])).Concat(element.Attributes()))
            all[attribute.Name.LocalName] = attribute;
        all.Remove(Ink);
        return all.Values;
    }

    /// <summary>
    /// Returns the text styles for the background of a text. The attribute <c>Ink</c> of a background names the style of the texts on
    /// it; the nearest parent with this attribute counts. A text style can itself have an <c>Ink</c>: the style on which it is based,
    /// which comes first in the result.
    /// </summary>
    private string[] InksOn(XElement text)
    {
        var background = ContainerOf(text);
        while (background != null && InkOf(background) == null)
            background = ContainerOf(background);

        var inks = new List<string>();
        for (var ink = background == null ? null : InkOf(background); ink != null; ink = InkOf(ink))
            inks.Insert(0, ink);
        return [.. inks];
    }

    /// <summary>
    /// Returns a variant of the style for the background, if there is one. For example, "faint" becomes "ink-faint" on a background
    /// with the ink "ink".
    /// </summary>
    private string WithInk(string style, string[] inks) => inks.Select(ink => $"{ink}-{style}").LastOrDefault(HasStyle) ?? style;

    private string? InkOf(XElement element) =>
        element.Attribute(Ink)?.Value
            ?? StylesOf(element).Reverse().Append(element.Name.LocalName).Select(InkOf).FirstOrDefault(ink => ink != null);

    private string? InkOf(string style) => _entries.GetValueOrDefault(style, []).FirstOrDefault(attribute => attribute.Name == Ink)?.Value;

    /// <summary>Generated captions and the files of widgets have an annotation with the element that contains them.</summary>
    private static XElement? ContainerOf(XElement element) => element.Parent ?? element.Annotation<XElement>();

    private static string[] StylesOf(XElement element) => element.Attribute("Style")?.Value.Split(' ') ?? [];
}
