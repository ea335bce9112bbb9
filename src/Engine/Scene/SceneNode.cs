namespace Skirmish.Engine;

/// <summary>
/// A named place in the tree of everything that exists: it carries components, has a placement that its children share,
/// and can be switched off with all below it.
/// </summary>
public sealed partial class SceneNode : EngineObject
{
    private static readonly LiveList<SceneNode> TopLevel = new();

    private readonly LiveList<SceneNode> _children = new();
    private readonly bool _template;

    /// <summary>A new node under the parent, or at the top of the scene.</summary>
    public SceneNode(string name = "", SceneNode? parent = null) : this(name, false)
    {
        Layer = parent ? parent.Layer : 0;
        Attach(parent);
        Refresh();
    }

    private SceneNode(string name, bool template)
    {
        ObjectName = name;
        _template = template;
    }

    /// <summary>A node that hangs in no scene: neither it nor anything below it ever wakes.</summary>
    public static SceneNode Template(string name) => new(name, true);

    /// <summary>The nodes at the top of the scene.</summary>
    public static LiveList<SceneNode> Roots => TopLevel;

    public override string ObjectName
    {
        get => base.ObjectName;
        set
        {
            base.ObjectName = value;
            ForgetNames();
        }
    }

    public SceneNode? Parent { get; private set; }

    public LiveList<SceneNode> Children => _children;

    /// <summary>Which cameras draw the node: 0 to 31.</summary>
    public int Layer { get; set; }

    /// <summary>The place among the siblings. Setting it moves the node there, or to the end if that is beyond.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            Siblings.Remove(this);
            Siblings.Insert(value, this);
            ForgetNames();
        }
    }

    /// <summary>The node's size and anchors, if it lies on a screen.</summary>
    public Rectangle? Rectangle { get; private set; }

    public string Path => Parent ? $"{Parent.Path}/{ObjectName}" : ObjectName;

    private LiveList<SceneNode> Siblings => Parent ? Parent._children : TopLevel;

    public void MoveToEnd() => Index = int.MaxValue;

    /// <summary>Puts the node and all below it on a layer.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in _children)
            child.SetLayer(layer);
    }

    /// <summary>
    /// Hangs the node below another one, or at the top. It keeps its local placement, and so moves in the world, unless asked
    /// to stay where it is.
    /// </summary>
    public void SetParent(SceneNode? parent, bool keepWorld = false)
    {
        if (Parent == parent)
            return;
        if (parent && parent.IsBelow(this))
            throw new ArgumentException($"{Path} cannot hang below itself");

        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        Siblings.Remove(this);
        Attach(parent);
        if (keepWorld)
            (WorldScale, Rotation, Position) = (scale, rotation, position);
        Refresh();
    }

    /// <summary>Hangs the node below the parent and gives it this local placement.</summary>
    public void Place(SceneNode? parent, Vector3 position, Vector3 scale, Quaternion rotation)
    {
        SetParent(parent);
        LocalPosition = position;
        LocalScale = scale;
        LocalRotation = rotation;
    }

    /// <summary>True for the node itself too.</summary>
    public bool IsBelow(SceneNode other)
    {
        var node = this;
        while (node && node != other)
            node = node.Parent;
        return node;
    }

    private void Attach(SceneNode? parent)
    {
        // A parent that was destroyed is none: the node would never get away from it.
        Parent = parent ? parent : null;
        Siblings.Add(this);
        ForgetNames();
        PlacementChanged();
        if (Rectangle)
            Rectangle.Fit();
    }

    private protected override void Die()
    {
        Sleep();
        foreach (var component in _components.Again)
            DestroyNow(component);
        foreach (var child in _children.Again)
            DestroyNow(child);
        if (Parent is null or { Dying: false })
            Siblings.Remove(this);
        ForgetNames();
        // Somebody may hold the node for long. All that it was made of may go.
        _components.Clear();
        _children.Clear();
    }
}
