using System.Xml;
using System.Xml.Linq;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Collects the nodes of templates, to which records may refer by name or by tutorial id, and the templates' references to art, sounds and
/// rigs.
/// </summary>
public static class TemplateNodes
{
    public const string NodePrefix = "node ";

    public static string GuideNodeOf(string guideId, string subId) =>
        $"node with GuideId {guideId} and SubId {(uint.TryParse(subId, out var number) ? number : 0)}";

    /// <summary>A template also counts as a node with its file name.</summary>
    public static void Read(SourceFile file, References references)
    {
        references.Define(NodePrefix + Path.GetFileName(file.Key), file);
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
            references.Define(NodePrefix + name.Value, file);
        if (element.Attribute("GuideId") is { } guide)
            references.Define(GuideNodeOf(guide.Value, element.Attribute("SubId")?.Value ?? ""), file);

        var line = ((IXmlLineInfo)element).LineNumber;
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name == "skeletonDataAsset")
                references.Require(file, line, $"rigs/{attribute.Value}");
            else if (attribute.Value.StartsWith("AbRes/", StringComparison.Ordinal))
                references.RequireArt(file, line, attribute.Value.Split(' ', '|'));
        }
    }
}
