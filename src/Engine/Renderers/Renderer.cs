namespace Skirmish.Engine;

/// <summary>Something that cameras draw at its node's place.</summary>
public abstract class Renderer : Component
{
    private Look _look = Look.Plain;
    private Material? _lookOf;
    private (int, int) _lookVersion;
    private MaterialValues? _overrides;
    private bool _ownsMaterial;

    /// <summary>Decides first what is drawn over what, <see cref="SortingOrder"/> second.</summary>
    public int SortingLayer { get; set; }

    public string SortingLayerName
    {
        get => SortingLayers.NameOf(SortingLayer);
        set => SortingLayer = SortingLayers.ValueOf(value);
    }

    public int SortingOrder { get; set; }

    /// <summary>Used by others too: what changes in it changes everywhere.</summary>
    public Material? SharedMaterial
    {
        get;
        set
        {
            field = value;
            _ownsMaterial = false;
        }
    }

    /// <summary>A material of this renderer alone, copied from the shared one when it is first asked for.</summary>
    public Material Material
    {
        get
        {
            if (!_ownsMaterial)
            {
                SharedMaterial = SharedMaterial ? SharedMaterial.Copy() : new();
                _ownsMaterial = true;
            }
            return SharedMaterial!;
        }
        set => SharedMaterial = value;
    }

    /// <summary>Values that count for this renderer alone, in place of its material's.</summary>
    public MaterialValues Overrides => _overrides ??= new();

    /// <summary>Where it is in the world. Something empty is a point, so that it still learns when it comes into sight.</summary>
    public virtual Rect Bounds => LocalBounds.Transform(SceneNode.ToWorld.Flat);

    /// <summary>Some camera drew it in the last frame.</summary>
    public bool IsSeen => SceneNode.IsSeen;

    internal bool Joined { get; set; }

    private protected Look Look
    {
        get
        {
            var version = (SharedMaterial ? SharedMaterial.Values.Version : 0, _overrides?.Version ?? 0);
            if (_lookOf == SharedMaterial && _lookVersion == version)
                return _look;
            (_lookOf, _lookVersion) = (SharedMaterial, version);
            return _look = LookOf(SharedMaterial);
        }
    }

    private protected Look LookOf(Material? material) => new(material, _overrides);

    /// <summary>In the node's own coordinates.</summary>
    protected abstract Rect LocalBounds { get; }

    internal DrawKey Key => DrawKey.Of(
        SortingLayer, SortingOrder, SharedMaterial ? SharedMaterial.RenderQueue : Material.UsualQueue,
        SceneNode.ToWorld.M43, InstanceId);

    /// <summary>Adds to the batch what the camera shall show.</summary>
    internal abstract void Draw(in View view);

    private protected override void Join() => DrawList.Add(this);
}
