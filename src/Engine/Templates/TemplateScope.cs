namespace Skirmish.Engine;

/// <summary>
/// The part of a template that belongs to one class. Names inside it refer to the fields of that class, or else to those of the
/// outer scopes.
/// </summary>
internal sealed class TemplateScope(Component owner, TemplateScope? outer)
{
    private readonly List<(string Name, SceneNode Node)> _nodes = [];
    private readonly Dictionary<TemplateField, List<(SceneNode Node, int Distance)>> _bound = [];

    public Component Owner => owner;

    public TemplateScope? Outer => outer;

    /// <summary>Fields that contain nodes or components.</summary>
    public IEnumerable<TemplateField> NodeFields => TemplateField.Of(owner.GetType()).Where(f => IsNode(f.Type));

    /// <summary>Fields that are not set yet.</summary>
    public IEnumerable<TemplateField> Missing => NodeFields.Where(f => IsEmpty(f.Field.GetValue(owner)));

    public static bool IsNode(Type type)
    {
        var itemType = TemplateValue.ItemType(type) ?? type;
        return itemType == typeof(SceneNode) || typeof(Component).IsAssignableFrom(itemType) || itemType.IsInterface;
    }

    /// <summary>Registers a node. Returns true if there is a field with this name in this scope or an outer one.</summary>
    public bool Add(string name, SceneNode node)
    {
        _nodes.Add((name, node));
        var distance = 0;
        for (var scope = this; scope != null; scope = scope.Outer, distance++)
        {
            if (scope.NodeFields.FirstOrDefault(field => field.Name == name) is not { } field)
                continue;
            if (!scope._bound.TryGetValue(field, out var nodes))
                scope._bound[field] = nodes = [];
            nodes.Add((node, distance));
            return true;
        }
        return false;
    }

    /// <summary>Returns the nodes with this name in the nearest scope that contains any, in the order of the tree.</summary>
    public SceneNode[] Find(string name)
    {
        for (var scope = this; scope != null; scope = scope.Outer)
        {
            var found = scope._nodes.Where(node => node.Name == name).Select(node => node.Node).ToArray();
            if (found.Length > 0)
                return found;
        }
        return [];
    }

    /// <summary>Returns the nearest component that has this method.</summary>
    /// <param name="fixedArgument">True if the template defines the argument: <c>Method(value)</c>.</param>
    public Component? FindMethod(string name, bool fixedArgument, Type argumentType)
    {
        for (var scope = this; scope != null; scope = scope.Outer)
        {
            if (TemplateCall.Find(scope.Owner.GetType(), name, fixedArgument, argumentType) != null)
                return scope.Owner;
        }
        return null;
    }

    /// <summary>
    /// Sets the fields for which there are nodes. If there are nodes in several scopes, those in the nearest one are used.
    /// </summary>
    public void Bind()
    {
        foreach (var (field, nodes) in _bound)
        {
            var nearest = nodes.Min(node => node.Distance);
            Fill(field, nodes.Where(node => node.Distance == nearest).Select(node => node.Node).ToArray());
        }
    }

    /// <summary>Sets a field to the nodes, or to their components of the field's type.</summary>
    public void Fill(TemplateField field, SceneNode[] nodes) => Fill(owner, field, nodes);

    public static void Fill(object owner, TemplateField field, SceneNode[] nodes)
    {
        if (TemplateValue.ItemType(field.Type) is { } item)
            field.Set(owner, TemplateValue.ToList(field.Type, nodes.Select(node => ComponentOf(node, item)).ToArray()));
        else if (nodes.Length == 1)
            field.Set(owner, ComponentOf(nodes[0], field.Type));
        else
            throw new FormatException($"{owner.GetType().Name}.{field.Name} takes one node, not {nodes.Length}");
    }

    private static object ComponentOf(SceneNode node, Type type)
    {
        if (type == typeof(SceneNode))
            return node;
        var component = node.Get(type);
        if (component)
            return component;
        return type is { IsInterface: false, IsAbstract: false }
            ? node.Add(type)
            : throw new FormatException($"'{node.ObjectName}' has no {type.Name}");
    }

    private static bool IsEmpty(object? value) => value is null or System.Collections.ICollection { Count: 0 };
}
