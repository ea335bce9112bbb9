namespace Skirmish.Client;

/// <summary>One strip along which a weapon shoots.</summary>
public sealed class WeaponIndicatorDirItem : Component
{
    public NineSlicedQuad SlicedQuad;

    /// <param name="size">The width between the borders, and the length.</param>
    public void InitSize(Vector2 size) => SlicedQuad.ResizeStrip(size);
}
