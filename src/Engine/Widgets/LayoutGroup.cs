namespace Skirmish.Engine;

/// <summary>Gives the active nodes directly below it their places, in order, just before drawing.</summary>
public abstract class LayoutGroup : Component, ISized
{
    /// <summary>Between the children.</summary>
    public float Gap { get; set; } = Theme.Gap;

    /// <summary>Around all of them.</summary>
    public Edges Pad { get; set; }

    /// <summary>Where the children lie in the room that they leave free.</summary>
    public Align Align { get; set; } = Align.LeftTop;

    protected Rect Room
    {
        get
        {
            var box = SceneNode.Rectangle!.Rect;
            return new(box.x + Pad.Left, box.y + Pad.Bottom, box.width - Pad.Size.X, box.height - Pad.Size.Y);
        }
    }

    public abstract Vector2 WantedSize(float width);

    /// <summary>True if a child got another size, so that what lies in it must be arranged anew.</summary>
    internal abstract bool Place();

    protected static bool Takes(SceneNode child) => child.ActiveSelf && child.Rectangle;

    /// <param name="corner">Where its upper left corner goes, in this node's own coordinates.</param>
    private protected static bool Put(Rectangle child, Vector2 corner, Vector2 size)
    {
        var resized = Vector2.DistanceSquared(child.Size, size) > 1e-4f;
        if (resized)
            child.Resize(size);
        var place = corner + new Vector2(child.Pivot.X, child.Pivot.Y - 1) * size;
        child.SceneNode.LocalPosition = new(place, child.SceneNode.LocalPosition.Z);
        return resized;
    }
}
