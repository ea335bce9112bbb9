namespace Skirmish.Engine;

/// <summary>
/// How a node lay when its first clip began. Clips that slide, shake or grow it count from there, so that one that was
/// interrupted does not mislead the next.
/// </summary>
internal sealed class Pose(SceneNode node)
{
    private readonly Vector2 _place = node.Rectangle ? node.Rectangle.AnchoredPosition : node.LocalPosition.AsVector2();
    private readonly Vector3 _scale = node.LocalScale;
    private Vector4 _last;

    /// <summary>
    /// Out: 1 is just beyond the right or upper edge of what is around, -1 beyond the left or lower one. Shift: so many units
    /// aside. Grow: so many times the size.
    /// </summary>
    public Channel? Of(string field) => field switch
    {
        "Out" => new(() => _last, value => Put(value.AsVector2() * Way((_last = value).AsVector2()))),
        "Shift" => new(() => _last, value => Put((_last = value).AsVector2())),
        "Grow" => new(() => new(node.LocalScale.X / _scale.X), value => node.LocalScale = _scale * value.X),
        _ => null,
    };

    private void Put(Vector2 offset)
    {
        if (node.Rectangle)
            node.Rectangle.AnchoredPosition = _place + offset;
        else
            node.LocalPosition = new(_place + offset, node.LocalPosition.Z);
    }

    /// <summary>How far it is from the node's place until nothing of it is left within the rectangle around.</summary>
    private Vector2 Way(Vector2 direction)
    {
        if (!node.Rectangle)
            return Vector2.One;

        var place = node.LocalPosition.AsVector2() - node.Rectangle.AnchoredPosition + _place;
        var own = node.Rectangle.Rect;
        // A whole screen has nothing around it but the window, which it fills.
        var around = node.Parent && node.Parent.Rectangle ? node.Parent.Rectangle.Rect : own;
        var (toMax, toMin) = (around.Max - own.Min - place, own.Max + place - around.Min);
        return new(direction.X > 0 ? toMax.X : toMin.X, direction.Y > 0 ? toMax.Y : toMin.Y);
    }
}
