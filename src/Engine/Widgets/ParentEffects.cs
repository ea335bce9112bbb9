namespace Skirmish.Engine;

/// <summary>A component that tints everything below its node.</summary>
internal interface ITint
{
    Color Tint { get; }
}

/// <summary>The combined tint and clipping rectangle of all parent nodes.</summary>
internal readonly record struct ParentEffects(Color Tint, Rect? Clip)
{
    public static readonly ParentEffects None = new(Color.White, null);

    /// <summary>Adds the tint and clipping rectangle of a node.</summary>
    public ParentEffects Add(SceneNode node)
    {
        var (tint, clip) = (Tint, Clip);
        foreach (var component in node.Components)
        {
            if (!component.IsOn)
                continue;
            if (component is ITint tinting)
                tint *= tinting.Tint;
            else if (component is Mask mask)
                clip = clip is { } outerClip ? outerClip.Intersect(mask.Area) : mask.Area;
        }
        return new(tint, clip);
    }

    /// <summary>The combined effect of all parents.</summary>
    public static ParentEffects Above(SceneNode node) => node.Parent ? Above(node.Parent).Add(node.Parent) : None;
}
