using System.Xml;
using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>Reads the packaged template files.</summary>
internal static class TemplateFile
{
    /// <summary>Returns the root element. Returns null if the file does not exist, or if it is invalid, which is logged.</summary>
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

    /// <summary>The file and line of an element or attribute, for error messages.</summary>
    public static string LocationOf(XObject source)
    {
        var root = source.Document?.Root;
        return $"{root?.Annotation<string>()}.xml({((IXmlLineInfo)source).LineNumber})";
    }
}
