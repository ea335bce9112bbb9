using System.Xml;
using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>The packaged files that templates are written in.</summary>
internal static class TemplateFile
{
    /// <summary>The root element; null if there is no such file, or, with a line in the log, if it is damaged.</summary>
    public static XElement? Read(string key)
    {
        if (Package.ReadText($"templates/{key}.xml") is not { } text)
            return null;
        try
        {
            var root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
            root.AddAnnotation(key);
            return root;
        }
        catch (XmlException e)
        {
            Log.Error($"Template {key} cannot be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Where an element or an attribute stands, for whoever has to mend it.</summary>
    public static string PlaceOf(XObject what)
    {
        var root = what.Document?.Root;
        return $"{root?.Annotation<string>()}.xml({((IXmlLineInfo)what).LineNumber})";
    }
}
