namespace Skirmish.Engine;

/// <summary>Arranges the active child nodes. Updated before each frame is drawn.</summary>
public abstract class LayoutGroup : Component, ISized
{
    /// <summary>Space between the children.</summary>
    public float Gap { get; set; } = Theme.Gap;

    /// <summary>Space around the children.</summary>
    public Edges Pad { get; set; }

    /// <summary>Alignment of the children if there is free space.</summary>
    public Align Align { get; set; } = Align.LeftTop;

    protected Rect ContentArea
    {
        get
        {
            var box = SceneNode.Rectangle!.Rect;
            return new(box.x + Pad.Left, box.y + Pad.Bottom, box.width - Pad.Size.X, box.height - Pad.Size.Y);
        }
    }

    public abstract Vector2 PreferredSize(float width);

    /// <summary>Arranges the children. Returns true if one of them was resized, so that its content must be updated too.</summary>
    internal abstract bool Arrange();

    protected static bool IsArranged(SceneNode child) => child.ActiveSelf && child.Rectangle;

    /// <param name="corner">The child's upper left corner, in the local coordinates of this node.</param>
    private protected static bool SetBounds(Rectangle child, Vector2 corner, Vector2 size)
    {
        var resized = Vector2.DistanceSquared(child.Size, size) > 1e-4f;
        if (resized)
            child.Resize(size);
        var position = corner + new Vector2(child.Pivot.X, child.Pivot.Y - 1) * size;
        child.SceneNode.LocalPosition = new(position, child.SceneNode.LocalPosition.Z);
        return resized;
    }
}
