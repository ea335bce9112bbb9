namespace Skirmish.Engine;

/// <summary>The result of checking a template.</summary>
/// <param name="Problems">Each message starts with the file and the line.</param>
/// <param name="LeftOut">Number of nodes that the class needs, but that are missing in the file.</param>
public sealed record TemplateReport(string Key, IReadOnlyList<string> Problems, int LeftOut);

/// <summary>Tools for authors of templates.</summary>
public static class TemplateCheck
{
    private static readonly Vector2 DesignSize = new(960, 540);

    // Elements that position their children automatically.
    private static readonly string[] LayoutElements = ["Row", "Column", "Grid", "Scroll"];

    /// <summary>Checks all templates, including those that are generated for classes without a file.</summary>
    public static IEnumerable<TemplateReport> All() => Package.List("templates")
        .Where(path => path.EndsWith(".xml", StringComparison.Ordinal))
        .Select(path => Path.ChangeExtension(path, null)["templates/".Length..])
        .Where(key => key != "styles")
        .Union(TemplateLoader.Classes.Keys)
        .Order(StringComparer.Ordinal)
        .Select(Check);

    /// <summary>Generates a template for a class. Returns null if the class does not exist.</summary>
    public static string? Skeleton(string className) =>
        TypeFactory.GetTypeByName(className) is { } type && typeof(Component).IsAssignableFrom(type)
            ? TemplateSkeleton.File(type).ToString()
            : null;

    private static TemplateReport Check(string key)
    {
        if (TemplateLoader.FileOf(key) is not { } file)
            return new(key, [$"{key}.xml: cannot be read"], 0);

        var builder = new TemplateBuilder(file);
        var root = builder.Build();
        var problems = builder.Problems.Distinct();
        if (builder.IsScreen)
        {
            RectPlacement.Parse($"center middle 0 0 {DesignSize.X} {DesignSize.Y}").Apply(root.Rectangle!);
            problems = problems.Concat(Outside(root).Select(node => $"{key}.xml: {node.Path} lies outside the screen"));
        }
        return new(key, [.. problems], builder.Added);
    }

    private static IEnumerable<SceneNode> Outside(SceneNode node)
    {
        if (node.Components.Any(component => LayoutElements.Contains(ElementAttribute.NameOf(component.GetType()))))
            return [];
        var corners = new Vector3[4];
        if (node.Rectangle)
            node.Rectangle.GetWorldCorners(corners);
        var outside = corners.Any(corner => MathF.Abs(corner.X) > DesignSize.X / 2 + 1 || MathF.Abs(corner.Y) > DesignSize.Y / 2 + 1);
        return outside ? [node] : node.Children.SelectMany(Outside);
    }
}
