using System.Xml;
using System.Xml.Linq;

namespace Skirmish.ContentBuilder;

/// <summary>
/// What templates have: nodes that records may point at, by their names or by the marks that they bear for a guide. And what they
/// need: art, sounds, rigs.
/// </summary>
public static class TemplateNodes
{
    public const string Named = "node ";

    public static string MarkOf(string guide, string sub) =>
        $"node with GuideId {guide} and SubId {(uint.TryParse(sub, out var number) ? number : 0)}";

    /// <summary>A screen is a node too, and is called like its template.</summary>
    public static void Read(SourceFile file, References references)
    {
        references.Make(Named + Path.GetFileName(file.Key), file);
        try
        {
            foreach (var element in XDocument.Load(file.FullPath, LoadOptions.SetLineInfo).Descendants())
                Read(file, element, references);
        }
        catch (XmlException e)
        {
            references.Problems.Add(file.Name, e.LineNumber, e.Message);
        }
    }

    private static void Read(SourceFile file, XElement element, References references)
    {
        if (element.Attribute("Name") is { } name)
            references.Make(Named + name.Value, file);
        if (element.Attribute("GuideId") is { } guide)
            references.Make(MarkOf(guide.Value, element.Attribute("SubId")?.Value ?? ""), file);

        var line = ((IXmlLineInfo)element).LineNumber;
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name == "skeletonDataAsset")
                references.Need(file, line, $"rigs/{attribute.Value}");
            else if (attribute.Value.StartsWith("AbRes/", StringComparison.Ordinal))
                references.NeedArt(file, line, attribute.Value.Split(' ', '|'));
        }
    }
}
