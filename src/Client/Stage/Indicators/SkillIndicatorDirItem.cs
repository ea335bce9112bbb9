namespace Skirmish.Client;

/// <summary>A strip that shows one direction.</summary>
[ResourceConfig("AbRes/Indicator/SkillIndicatorDirItem")]
public sealed class SkillIndicatorDirItem : PrefabInstance<SkillIndicatorDirItem>
{
    public NineSlicedQuad SlicedQuad;

    /// <param name="size">The width without the borders, and the total length.</param>
    public void InitSize(Vector2 size) => SlicedQuad.ResizeStrip(size);
}
