namespace Skirmish.Engine;

/// <summary>
/// The position and scale that a node had before its first animation. Clips that move or scale the node relative to its layout
/// start from this pose, so that an interrupted clip does not affect the next one.
/// </summary>
internal sealed class Pose(SceneNode node)
{
    private readonly Vector2 _position = node.Rectangle ? node.Rectangle.AnchoredPosition : node.LocalPosition.AsVector2();
    private readonly Vector3 _scale = node.LocalScale;
    private Vector4 _value;

    /// <summary>
    /// Out: moves the node out of its parent. 1 is outside the right or upper edge, -1 outside the left or lower one. Shift: moves
    /// the node by an offset. Grow: multiplies its scale.
    /// </summary>
    public Channel? Of(string field) => field switch
    {
        "Out" => new(() => _value, value => SetOffset(value.AsVector2() * DistanceOutside((_value = value).AsVector2()))),
        "Shift" => new(() => _value, value => SetOffset((_value = value).AsVector2())),
        "Grow" => new(() => new(node.LocalScale.X / _scale.X), value => node.LocalScale = _scale * value.X),
        _ => null,
    };

    private void SetOffset(Vector2 offset)
    {
        if (node.Rectangle)
            node.Rectangle.AnchoredPosition = _position + offset;
        else
            node.LocalPosition = new(_position + offset, node.LocalPosition.Z);
    }

    /// <summary>The distance from the node's position until it is completely outside of its parent.</summary>
    private Vector2 DistanceOutside(Vector2 direction)
    {
        if (!node.Rectangle)
            return Vector2.One;

        var position = node.LocalPosition.AsVector2() - node.Rectangle.AnchoredPosition + _position;
        var rect = node.Rectangle.Rect;
        // A full-screen node has no parent rectangle, so it is moved by its own size.
        var parentRect = node.Parent && node.Parent.Rectangle ? node.Parent.Rectangle.Rect : rect;
        var (toMax, toMin) = (parentRect.Max - rect.Min - position, rect.Max + position - parentRect.Min);
        return new(direction.X > 0 ? toMax.X : toMin.X, direction.Y > 0 ? toMax.Y : toMin.Y);
    }
}
