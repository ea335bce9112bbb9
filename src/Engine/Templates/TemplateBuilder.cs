using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>
/// Makes the node tree that a template file describes. What is wrong in the file is noted, and the rest is built all the same.
/// </summary>
internal sealed partial class TemplateBuilder
{
    private readonly TemplateStyles _styles = AssetStore.Load<TemplateStyles>("styles")!;
    private readonly List<TemplateScope> _scopes = [];

    // Names may stand before the nodes they mean: they are looked up when the whole tree is there.
    private readonly List<Action> _references = [];

    public List<string> Problems { get; } = [];

    /// <summary>The tree of a whole file. It hangs in no scene, so nothing in it ever wakes.</summary>
    public SceneNode Build(XElement root)
    {
        var node = SceneNode.Template(root.Attribute("Class")?.Value ?? root.Name.LocalName);
        Fill(node, root, null);

        foreach (var reference in _references)
            reference();
        foreach (var scope in _scopes)
            Try(root, scope.Bind);
        return node;
    }

    private void BuildChildren(XElement element, SceneNode node, TemplateScope? scope)
    {
        foreach (var child in element.Elements())
        {
            if (Parts.TryGetValue(child.Name.LocalName, out var part))
                Try(child, () => part(this, node, child, scope));
            else
                Build(child, node, scope);
        }
    }

    private void Build(XElement element, SceneNode parent, TemplateScope? scope)
    {
        var name = element.Attribute("Name")?.Value;
        var times = int.Parse(element.Attribute("Times")?.Value ?? "1");
        for (var i = 0; i < times; i++)
        {
            var node = new SceneNode(name ?? element.Name.LocalName, parent);
            if (name != null)
                scope?.Add(name, node);
            Bind(element, node, scope);
            Fill(node, element, scope);
        }
    }

    /// <summary>Gives the node what its element says: components, looks, and all below it.</summary>
    private void Fill(SceneNode node, XElement element, TemplateScope? scope)
    {
        var type = TypeOf(element);
        var component = type == null ? null : node.Add(type);
        if (!component || IsKind(type!))
        {
            Dress(node, component, element, scope);
            BuildChildren(element, node, scope);
            return;
        }

        var inner = new TemplateScope(component, scope);
        _scopes.Add(inner);
        var isUse = element.Parent != null;
        if (isUse && element.Elements().All(child => Parts.ContainsKey(child.Name.LocalName)) && WidgetFile(type!) is { } file)
            Fill(node, component, file, inner);
        Fill(node, component, element, inner);
    }

    private void Fill(SceneNode node, Component component, XElement element, TemplateScope scope)
    {
        // What a file calls its own root are fields of its class; elsewhere they belong to the class around.
        if (element.Parent == null)
            Bind(element, node, scope);
        Dress(node, component, element, scope);
        BuildChildren(element, node, scope);
    }

    /// <summary>Lets the fields that the element lists hold the node.</summary>
    private void Bind(XElement element, SceneNode node, TemplateScope? scope)
    {
        foreach (var field in element.Attribute("As")?.Value.Split(' ') ?? [])
        {
            if (scope?.Add(field, node) != true)
                Note(element, $"no class around has a field {field}");
        }
    }

    /// <summary>Classes of the engine are kinds of elements. All others know their nodes by name, and so open a scope.</summary>
    private static bool IsKind(Type type) => type.Assembly == typeof(Component).Assembly;

    private void Try(XObject at, Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Note(at, e.Message);
        }
    }

    private void Note(XObject at, string problem) => Problems.Add($"{TemplateFile.PlaceOf(at)}: {problem}");
}
