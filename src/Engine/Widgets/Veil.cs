namespace Skirmish.Engine;

/// <summary>Colours everything below its node.</summary>
internal interface ITint
{
    Color Tint { get; }
}

/// <summary>What the nodes above do to a graphic: its colours are multiplied, and only what lies in the clip shows.</summary>
internal readonly record struct Veil(Color Tint, Rect? Clip)
{
    public static readonly Veil None = new(Color.White, null);

    /// <summary>With what the node itself adds.</summary>
    public Veil Under(SceneNode node)
    {
        var (tint, clip) = (Tint, Clip);
        foreach (var component in node.Components)
        {
            if (!component.IsOn)
                continue;
            if (component is ITint tinting)
                tint *= tinting.Tint;
            else if (component is Mask mask)
                clip = clip is { } around ? around.Intersect(mask.Area) : mask.Area;
        }
        return new(tint, clip);
    }

    /// <summary>All that the nodes above this one do.</summary>
    public static Veil Above(SceneNode node) => node.Parent ? Above(node.Parent).Under(node.Parent) : None;
}
