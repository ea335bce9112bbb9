namespace Skirmish.Engine;

/// <summary>Node trees by key.</summary>
internal static class TemplateLoader
{
    /// <summary>Null if there is neither a file nor a class of this key.</summary>
    public static SceneNode? Load(string key)
    {
        if (TemplateFile.Read(key) is not { } file)
            return null;

        var builder = new TemplateBuilder();
        var template = builder.Build(file);
        foreach (var problem in builder.Problems.Distinct())
            Log.Warning(problem);
        return template;
    }
}
