using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>
/// Creates the node tree of a template. Errors in the file are collected, and the rest is created anyway. Missing nodes are added,
/// with their name as a label.
/// </summary>
internal sealed partial class TemplateBuilder(XElement root)
{
    // Elements that were added by this class do not have a position in a file, so their errors are reported for the root element.
    private readonly XElement _root = root;

    private readonly TemplateStyles _styles = AssetStore.Load<TemplateStyles>("styles")!;
    private readonly List<TemplateScope> _scopes = [];

    // References to other nodes are resolved after the whole tree was created, because they can point to later elements.
    private readonly Queue<Action> _references = [];

    private readonly HashSet<(Component, string)> _called = [];

    public List<string> Problems { get; } = [];

    /// <summary>Number of nodes that are missing in the file.</summary>
    public int Added { get; private set; }

    /// <summary>Creates the tree of the whole file. It is not part of a scene, so it is never activated.</summary>
    public SceneNode Build()
    {
        var node = SceneNode.Template(_root.Attribute("Class")?.Value ?? _root.Name.LocalName);
        AddRectangle(node);
        if (IsScreen && FindType(_root, "Canvas") is { } canvas)
            node.Add(canvas);

        Fill(node, _root, null);
        ResolveReferences();
        if (IsScreen && _scopes.Count > 0)
            BindCanvases(_scopes[0]);
        for (var i = 0; i < _scopes.Count; i++)
            AddMissing(_scopes[i]);
        return node;
    }

    private bool InWorld => _root.Name == "Object";

    public bool IsScreen => _root.Name.LocalName is "Screen" or "Popup";

    private void ResolveReferences()
    {
        while (_references.TryDequeue(out var reference))
            reference();
        foreach (var scope in _scopes)
            Try(_root, scope.Bind);
    }

    private void BuildChildren(XElement element, SceneNode node, Component? component, TemplateScope? scope)
    {
        foreach (var child in element.Elements())
        {
            if (Parts.TryGetValue(child.Name.LocalName, out var part))
                Try(child, () => part(this, node, child, scope));
            else if (component && RecordField(component, child) is { } field)
                Try(child, () => AddRecord(component, field, child, node, scope));
            else
                Build(child, node, scope);
        }
    }

    private void Build(XElement element, SceneNode parent, TemplateScope? scope)
    {
        var name = element.Attribute("Name")?.Value;
        var times = 1;
        if (element.Attribute("Times") is { } count)
            Try(count, () => times = (int)TemplateValue.Number(count.Value));

        for (var i = 0; i < times; i++)
        {
            var node = new SceneNode(name ?? element.Name.LocalName, parent);
            AddRectangle(node);
            if (name != null && scope?.Add(name, node) == false && FieldName().IsMatch(name))
                AddProblem(element, $"no enclosing class has a field {name}");
            Bind(element, node, scope);
            Fill(node, element, scope);
        }
    }

    /// <summary>In screens, every node has a size. By default, it fills its parent.</summary>
    private void AddRectangle(SceneNode node)
    {
        if (!InWorld)
            RectPlacement.Parse("fill").Apply(node.Add<Rectangle>());
    }

    /// <summary>Adds the components, attributes and children of the element.</summary>
    private void Fill(SceneNode node, XElement element, TemplateScope? scope)
    {
        var type = TypeOf(element);
        var component = type == null ? null : node.Add(type);
        if (!component || IsEngineClass(type!))
        {
            ApplyAttributes(node, component, element, scope);
            BuildChildren(element, node, component, scope);
            return;
        }

        var inner = new TemplateScope(component, scope);
        _scopes.Add(inner);
        var isUse = element.Parent != null;
        if (isUse && element.Elements().All(child => Parts.ContainsKey(child.Name.LocalName)) && WidgetFile(type!) is { } file)
        {
            file.AddAnnotation(element);
            Fill(node, component, file, inner);
        }
        Fill(node, component, element, inner);
    }

    private void Fill(SceneNode node, Component component, XElement element, TemplateScope scope)
    {
        // The attribute "As" of a file's root refers to fields of its own class. Otherwise it refers to fields of the outer class.
        if (element.Parent == null)
            Bind(element, node, scope);
        ApplyAttributes(node, component, element, scope);
        BuildChildren(element, node, component, scope);
    }

    /// <summary>Assigns the node to the fields that are listed in the attribute "As".</summary>
    private void Bind(XElement element, SceneNode node, TemplateScope? scope)
    {
        foreach (var field in element.Attribute("As")?.Value.Split(' ') ?? [])
        {
            if (scope?.Add(field, node) != true)
                AddProblem(element, $"no enclosing class has a field {field}");
        }
    }

    /// <summary>Classes of the engine are plain elements. Other classes open a new scope for the names in them.</summary>
    private static bool IsEngineClass(Type type) => type.Assembly == typeof(Component).Assembly;

    private void Try(XObject source, Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            AddProblem(source, e.Message);
        }
    }

    /// <summary>Names with one of these prefixes must belong to a field.</summary>
    [GeneratedRegex("^(Txt|Img|Obj|Btn|Tra|Ani|Sli|Tgl|Spr|PS)[A-Z]")]
    private static partial Regex FieldName();

    private void AddProblem(XObject source, string problem) =>
        Problems.Add($"{TemplateFile.LocationOf(source.Document == null ? _root : source)}: {problem}");
}
