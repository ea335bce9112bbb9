namespace Skirmish.Engine;

/// <summary>How a template fits its class.</summary>
/// <param name="Problems">Each with file and line first.</param>
/// <param name="LeftOut">How many things the class needs and the file does not place: layout work that is left.</param>
public sealed record TemplateReport(string Key, IReadOnlyList<string> Problems, int LeftOut);

/// <summary>What a person who writes templates wants to know.</summary>
public static class TemplateCheck
{
    private static readonly Vector2 DesignSize = new(960, 540);

    // Their children lie where the layout puts them.
    private static readonly string[] Arranging = ["Row", "Column", "Grid", "Scroll"];

    /// <summary>Every template there is, from files or made up for classes without one.</summary>
    public static IEnumerable<TemplateReport> All() => Package.List("templates")
        .Where(path => path.EndsWith(".xml", StringComparison.Ordinal))
        .Select(path => Path.ChangeExtension(path, null)["templates/".Length..])
        .Where(key => key != "styles")
        .Union(TemplateLoader.Classes.Keys)
        .Order(StringComparer.Ordinal)
        .Select(Check);

    /// <summary>A file for a class that has none yet, to be arranged by hand; null if there is no such class.</summary>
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
            Place.Parse($"center middle 0 0 {DesignSize.X} {DesignSize.Y}").Apply(root.Rectangle!);
            problems = problems.Concat(Outside(root).Select(node => $"{key}.xml: {node.Path} lies outside the screen"));
        }
        return new(key, [.. problems], builder.Added);
    }

    private static IEnumerable<SceneNode> Outside(SceneNode node)
    {
        if (node.Components.Any(component => Arranging.Contains(ElementAttribute.NameOf(component.GetType()))))
            return [];
        var corners = new Vector3[4];
        if (node.Rectangle)
            node.Rectangle.GetWorldCorners(corners);
        var outside = corners.Any(corner => MathF.Abs(corner.X) > DesignSize.X / 2 + 1 || MathF.Abs(corner.Y) > DesignSize.Y / 2 + 1);
        return outside ? [node] : node.Children.SelectMany(Outside);
    }
}
