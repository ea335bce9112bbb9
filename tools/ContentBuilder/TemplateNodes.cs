using System.Xml;
using System.Xml.Linq;

namespace Skirmish.ContentBuilder;

/// <summary>The nodes that records may point at: by the names that templates give them, or by the marks that they bear for a guide.</summary>
public static class TemplateNodes
{
    public const string Named = "node";
    public const string Marked = "node with GuideId";

    public static string MarkOf(string guide, string sub) => $"{guide} and SubId {(uint.TryParse(sub, out var number) ? number : 0)}";

    /// <summary>A screen is a node too, and is called like its template.</summary>
    public static void Add(SourceFile file, References references, Problems problems)
    {
        references.Add(Named, Path.GetFileName(file.Key));
        try
        {
            foreach (var element in XDocument.Load(file.FullPath).Descendants())
                Add(element, references);
        }
        catch (XmlException e)
        {
            problems.Add(file.Name, e.LineNumber, e.Message);
        }
    }

    private static void Add(XElement element, References references)
    {
        if (element.Attribute("Name") is { } name)
            references.Add(Named, name.Value);
        if (element.Attribute("GuideId") is { } guide)
            references.Add(Marked, MarkOf(guide.Value, element.Attribute("SubId")?.Value ?? ""));
    }
}
