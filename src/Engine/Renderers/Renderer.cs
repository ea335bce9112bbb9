namespace Skirmish.Engine;

/// <summary>Something that cameras draw at its node's place.</summary>
public abstract class Renderer : Painted
{
    /// <summary>Decides first what is drawn over what, <see cref="SortingOrder"/> second.</summary>
    public int SortingLayer { get; set; }

    public string SortingLayerName
    {
        get => SortingLayers.NameOf(SortingLayer);
        set => SortingLayer = SortingLayers.ValueOf(value);
    }

    public int SortingOrder { get; set; }

    /// <summary>Where it is in the world. Something empty is a point, so that it still learns when it comes into sight.</summary>
    public virtual Rect Bounds => LocalBounds.Transform(SceneNode.ToWorld.Flat);

    /// <summary>Some camera drew it in the last frame.</summary>
    public bool IsSeen => SceneNode.IsSeen;

    internal bool Joined { get; set; }

    /// <summary>In the node's own coordinates.</summary>
    protected abstract Rect LocalBounds { get; }

    internal DrawKey Key => DrawKey.Of(
        SortingLayer, SortingOrder, SharedMaterial ? SharedMaterial.RenderQueue : Material.UsualQueue,
        SceneNode.ToWorld.M43, InstanceId);

    /// <summary>Adds to the batch what the camera shall show.</summary>
    internal abstract void Draw(in View view);

    /// <summary>Like <see cref="Draw"/>, with everything that it does not show yet. The batch is thrown away.</summary>
    internal virtual void Prepare(in View view) => Draw(view);

    private protected override void Join() => DrawList.Add(this);
}
