using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>Loads templates by key. If a class specifies a key without a file, a template is generated.</summary>
internal static class TemplateLoader
{
    /// <summary>The class for each template key.</summary>
    public static readonly IReadOnlyDictionary<string, Type> Classes = TypeFactory.GetTypes(typeof(Component))
        .Select(type => (Key: ResourceConfigAttribute.GetResouceKey(type), Type: type))
        .Where(pair => pair.Key != null)
        .DistinctBy(pair => pair.Key)
        .ToDictionary(pair => pair.Key!, pair => pair.Type);

    /// <summary>Returns null if there is neither a file nor a class for the key.</summary>
    public static SceneNode? Load(string key)
    {
        if (FileOf(key) is not { } file)
            return null;

        var builder = new TemplateBuilder(file);
        var template = builder.Build();
        foreach (var problem in builder.Problems.Distinct())
            Log.Warning(problem);
        return template;
    }

    public static XElement? FileOf(string key) => TemplateFile.Read(key) ?? EmptyFile(key);

    private static XElement? EmptyFile(string key)
    {
        if (!Classes.TryGetValue(key, out var type))
            return null;
        var root = new XElement(TemplateSkeleton.RootOf(type), new XAttribute("Class", type.Name));
        root.AddAnnotation(key);
        return new XDocument(root).Root;
    }
}
