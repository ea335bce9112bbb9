namespace Skirmish.Engine;

/// <summary>
/// A node in the scene tree. It has components, a transform that also affects its children, and can be activated and deactivated
/// together with them.
/// </summary>
public sealed partial class SceneNode : EngineObject
{
    private static readonly LiveList<SceneNode> TopLevel = new();

    private readonly LiveList<SceneNode> _children = new();
    private readonly bool _template;

    /// <summary>Creates a node as a child of the parent, or at the top of the scene.</summary>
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

    /// <summary>Creates a node outside of the scene. It is never activated, and neither are its children.</summary>
    public static SceneNode Template(string name) => new(name, true);

    /// <summary>The nodes at the top of the scene.</summary>
    public static LiveList<SceneNode> Roots => TopLevel;

    public override string ObjectName
    {
        get => base.ObjectName;
        set
        {
            base.ObjectName = value;
            ClearNameIndex();
        }
    }

    public SceneNode? Parent { get; private set; }

    public LiveList<SceneNode> Children => _children;

    /// <summary>The layer, from 0 to 31. Cameras use it to select the nodes that they draw.</summary>
    public int Layer { get; set; }

    /// <summary>The index among the siblings. Setting it moves the node. Values after the end move it to the end.</summary>
    public int Index
    {
        get => Siblings.IndexOf(this);
        set
        {
            Siblings.Remove(this);
            Siblings.Insert(value, this);
            ClearNameIndex();
        }
    }

    /// <summary>Size and anchors of the node, if it is part of a screen.</summary>
    public Rectangle? Rectangle { get; private set; }

    public string Path => Parent ? $"{Parent.Path}/{ObjectName}" : ObjectName;

    private LiveList<SceneNode> Siblings => Parent ? Parent._children : TopLevel;

    public void MoveToEnd() => Index = int.MaxValue;

    /// <summary>Sets the layer of the node and its children.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in _children)
            child.SetLayer(layer);
    }

    /// <summary>
    /// Changes the parent. Null moves the node to the top of the scene. Its local transform does not change, unless <paramref
    /// name="keepWorld"/> is true.
    /// </summary>
    public void SetParent(SceneNode? parent, bool keepWorld = false)
    {
        if (Parent == parent)
            return;
        if (parent && parent.IsBelow(this))
            throw new ArgumentException($"{Path} cannot become a child of itself");

        var (position, rotation, scale) = keepWorld ? (Position, Rotation, WorldScale) : default;
        Siblings.Remove(this);
        Attach(parent);
        if (keepWorld)
            (WorldScale, Rotation, Position) = (scale, rotation, position);
        Refresh();
    }

    /// <summary>Sets the parent and the local transform.</summary>
    public void Place(SceneNode? parent, Vector3 position, Vector3 scale, Quaternion rotation)
    {
        SetParent(parent);
        LocalPosition = position;
        LocalScale = scale;
        LocalRotation = rotation;
    }

    /// <summary>Also true for the node itself.</summary>
    public bool IsBelow(SceneNode other)
    {
        var node = this;
        while (node && node != other)
            node = node.Parent;
        return node;
    }

    private void Attach(SceneNode? parent)
    {
        // A destroyed parent must be treated as null, because the node could not be removed from it.
        Parent = parent ? parent : null;
        Siblings.Add(this);
        ClearNameIndex();
        PlacementChanged();
        if (Rectangle)
            Rectangle.Fit();
    }

    private protected override void FreeResources()
    {
        Sleep();
        foreach (var component in _components.Restarting)
            DestroyNow(component);
        foreach (var child in _children.Restarting)
            DestroyNow(child);
        if (Parent is null or { IsBeingDestroyed: false })
            Siblings.Remove(this);
        ClearNameIndex();
        // Other code may keep a reference to the node, but its components and children must be collectable.
        _components.Clear();
        _children.Clear();
    }
}
