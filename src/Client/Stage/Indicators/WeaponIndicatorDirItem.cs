namespace Skirmish.Client;

/// <summary>A strip that shows the direction of one projectile.</summary>
public sealed class WeaponIndicatorDirItem : Component
{
    public NineSlicedQuad SlicedQuad;

    /// <param name="size">The width without the borders, and the total length.</param>
    public void InitSize(Vector2 size) => SlicedQuad.ResizeStrip(size);
}
