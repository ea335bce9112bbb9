namespace Skirmish.Engine;

/// <summary>A component that is drawn by cameras.</summary>
public abstract class Renderer : MaterialComponent
{
    /// <summary>Determines the drawing order. Renderers in the same layer are sorted by <see cref="SortingOrder"/>.</summary>
    public int SortingLayer { get; set; }

    public string SortingLayerName
    {
        get => SortingLayers.NameOf(SortingLayer);
        set => SortingLayer = SortingLayers.ValueOf(value);
    }

    public int SortingOrder { get; set; }

    /// <summary>
    /// The bounding rectangle in world coordinates. Empty objects are treated as a point, so that they still receive visibility
    /// events.
    /// </summary>
    public virtual Rect Bounds => LocalBounds.Transform(SceneNode.ToWorld.Flat);

    /// <summary>True if a camera sees this renderer, or another one of the same node.</summary>
    public bool IsSeen => SceneNode.IsSeen;

    internal bool IsInDrawList { get; set; }

    /// <summary>The bounding rectangle in local coordinates.</summary>
    protected abstract Rect LocalBounds { get; }

    internal DrawKey Key => DrawKey.Of(
        SortingLayer, SortingOrder, SharedMaterial ? SharedMaterial.RenderQueue : Material.DefaultQueue,
        SceneNode.ToWorld.M43, InstanceId);

    /// <summary>Adds the object to the batch.</summary>
    internal abstract void Draw(in View view);

    /// <summary>
    /// Draws the object in all its states, so that their images are rendered in advance. The batch is discarded afterwards.
    /// </summary>
    internal virtual void Prepare(in View view) => Draw(view);

    private protected override void Register() => DrawList.Add(this);
}
