namespace Skirmish.Engine;

/// <summary>
/// Arranges its children in a row or column. Children with the size "*", or without a size, share the remaining space. In the other
/// direction, they fill the whole space.
/// </summary>
public abstract class Line : LayoutGroup
{
    private protected abstract bool IsColumn { get; }

    public override Vector2 PreferredSize(float width)
    {
        var (along, across, count) = (0f, 0f, 0);
        var area = IsColumn ? width - Pad.Size.X : 0;
        foreach (var child in SceneNode.Children)
        {
            if (!IsArranged(child))
                continue;
            var size = PreferredSizeOf(child.Rectangle!, area);
            along += Along(size);
            across = Math.Max(across, Across(size));
            count++;
        }
        return Vector(along + Gap * Math.Max(count - 1, 0), across) + Pad.Size;
    }

    internal override bool Arrange()
    {
        var area = ContentArea;
        var (freeSpace, totalWeight) = (Along(area.Size) + Gap, 0f);
        var fitted = SceneNode.Get<ContentSize>() is { IsOn: true } content && content.IncludesAxis(IsColumn);
        foreach (var child in SceneNode.Children)
        {
            if (!IsArranged(child))
                continue;
            var weight = fitted ? 0 : Along(WeightOf(child.Rectangle!));
            totalWeight += weight;
            freeSpace -= Gap + (weight > 0 ? 0 : Along(PreferredSizeOf(child.Rectangle!, area.width)));
        }

        var corner = new Vector2(area.x, area.y + area.height);
        if (totalWeight == 0)
            corner += Vector(freeSpace * Along(Align.Point, flip: true), 0) * new Vector2(1, -1);
        var resized = false;
        foreach (var child in SceneNode.Children)
        {
            if (!IsArranged(child))
                continue;
            var weight = WeightOf(child.Rectangle!);
            var preferred = PreferredSizeOf(child.Rectangle!, area.width);
            var along = fitted || Along(weight) == 0 ? Along(preferred) : Math.Max(freeSpace, 0) * Along(weight) / totalWeight;
            var across = Across(weight) > 0 ? Across(area.Size) : Across(preferred);
            var offset = (Across(area.Size) - across) * Across(Align.Point, flip: true);
            resized |= SetBounds(child.Rectangle!, corner + Vector(0, offset) * new Vector2(1, -1), Vector(along, across));
            corner += Vector(along + Gap, 0) * new Vector2(1, -1);
        }
        return resized;
    }

    private static Vector2 WeightOf(Rectangle child)
    {
        var stretched = child.AnchorMax - child.AnchorMin;
        return new(child.Share.X > 0 ? child.Share.X : stretched.X, child.Share.Y > 0 ? child.Share.Y : stretched.Y);
    }

    /// <summary>The size of the child, or that of its content if it has none.</summary>
    private static Vector2 PreferredSizeOf(Rectangle child, float width)
    {
        var weight = WeightOf(child);
        if (weight == default)
            return child.Size;
        var content = child.Size;
        if (child.SceneNode.Get<ISized>() is { } sized)
            content = sized.PreferredSize(weight.X > 0 ? width : child.Size.X);
        return new(weight.X > 0 ? content.X : child.Size.X, weight.Y > 0 ? content.Y : child.Size.Y);
    }

    private float Along(Vector2 v, bool flip = false) => IsColumn ? flip ? 1 - v.Y : v.Y : v.X;

    private float Across(Vector2 v, bool flip = false) => IsColumn ? v.X : flip ? 1 - v.Y : v.Y;

    private Vector2 Vector(float along, float across) => IsColumn ? new(across, along) : new(along, across);
}

/// <summary>Arranges its children from left to right.</summary>
public sealed class Row : Line
{
    private protected override bool IsColumn => false;
}

/// <summary>Arranges its children from top to bottom.</summary>
public sealed class Column : Line
{
    private protected override bool IsColumn => true;
}
