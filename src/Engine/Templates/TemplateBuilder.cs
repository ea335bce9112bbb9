using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Skirmish.Engine;

/// <summary>
/// Makes the node tree that a template file describes. What is wrong in the file is noted, and the rest is built all the same;
/// what the file leaves out is added, each thing labelled with its name.
/// </summary>
internal sealed partial class TemplateBuilder(XElement root)
{
    // What the program adds itself stands in no file: problems with it are the root's.
    private readonly XElement _root = root;

    private readonly TemplateStyles _styles = AssetStore.Load<TemplateStyles>("styles")!;
    private readonly List<TemplateScope> _scopes = [];

    // Names may stand before the nodes they mean: they are looked up when the whole tree is there.
    private readonly Queue<Action> _references = [];

    private readonly HashSet<(Component, string)> _called = [];

    public List<string> Problems { get; } = [];

    /// <summary>How many things the file leaves out.</summary>
    public int Added { get; private set; }

    /// <summary>The tree of a whole file. It hangs in no scene, so nothing in it ever wakes.</summary>
    public SceneNode Build()
    {
        var node = SceneNode.Template(_root.Attribute("Class")?.Value ?? _root.Name.LocalName);
        LayOut(node);
        if (IsScreen && FindType(_root, "Canvas") is { } canvas)
            node.Add(canvas);

        Fill(node, _root, null);
        Connect();
        if (IsScreen && _scopes.Count > 0)
            BindCanvases(_scopes[0]);
        for (var i = 0; i < _scopes.Count; i++)
            AddMissing(_scopes[i]);
        return node;
    }

    private bool InWorld => _root.Name == "Object";

    public bool IsScreen => _root.Name.LocalName is "Screen" or "Popup";

    private void Connect()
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
            LayOut(node);
            if (name != null && scope?.Add(name, node) == false && FieldName().IsMatch(name))
                Note(element, $"no class around has a field {name}");
            Bind(element, node, scope);
            Fill(node, element, scope);
        }
    }

    /// <summary>On a screen every node has a size, that of the one around it unless it says otherwise.</summary>
    private void LayOut(SceneNode node)
    {
        if (!InWorld)
            Place.Parse("fill").Apply(node.Add<Rectangle>());
    }

    /// <summary>Gives the node what its element says: components, looks, and all below it.</summary>
    private void Fill(SceneNode node, XElement element, TemplateScope? scope)
    {
        var type = TypeOf(element);
        var component = type == null ? null : node.Add(type);
        if (!component || IsKind(type!))
        {
            Dress(node, component, element, scope);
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
        // What a file calls its own root are fields of its class; elsewhere they belong to the class around.
        if (element.Parent == null)
            Bind(element, node, scope);
        Dress(node, component, element, scope);
        BuildChildren(element, node, component, scope);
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
        catch (Exception e)
        {
            Note(at, e.Message);
        }
    }

    /// <summary>Names that begin with the kind of what they mean are those of fields.</summary>
    [GeneratedRegex("^(Txt|Img|Obj|Btn|Tra|Ani|Sli|Tgl|Spr|PS)[A-Z]")]
    private static partial Regex FieldName();

    private void Note(XObject at, string problem) => Problems.Add($"{TemplateFile.PlaceOf(at.Document == null ? _root : at)}: {problem}");
}
