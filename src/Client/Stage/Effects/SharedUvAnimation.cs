/*
 * Computes the offset from absolute time, so no state is needed, and puts the initial offset back
 * at the end.
 */
namespace Skirmish.Client;

/// <summary>Scrolls a texture.</summary>
public sealed class SharedUvAnimation : SharedMaterialAnimation
{
    /// <summary>Texture lengths per second.</summary>
    public Vector2 Vel;

    protected override Vector4 GetTilingOffset(float time, Vector4 initial) =>
        initial + new Vector4(0, 0, Vel.X * time % 1, Vel.Y * time % 1);

    protected override Vector4? GetFinalTilingOffset(Vector4 initial) => initial;
}
