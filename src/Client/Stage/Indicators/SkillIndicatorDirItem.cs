namespace Skirmish.Client;

/// <summary>One strip along a direction.</summary>
[ResourceConfig("AbRes/Indicator/SkillIndicatorDirItem")]
public sealed class SkillIndicatorDirItem : PrefabInstance<SkillIndicatorDirItem>
{
    public NineSlicedQuad SlicedQuad;

    /// <param name="size">The width between the borders, and the length.</param>
    public void InitSize(Vector2 size) => SlicedQuad.ResizeStrip(size);
}
