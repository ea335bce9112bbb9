using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Engine;

/// <summary>A render target for cameras.</summary>
/// <param name="opaque">True if the image has no transparent pixels.</param>
public sealed class Target(int width, int height, bool opaque = false) : Texture(width, height)
{
    internal readonly GpuTexture GpuTexture = new(Math.Max(width, 1), Math.Max(height, 1), null) { IsTarget = true, Opaque = opaque };

    /// <summary>Replaces a render target if it does not have the right size. Returns true if its content was lost.</summary>
    internal static bool Resize([NotNull] ref Target? target, int width, int height)
    {
        if (target)
        {
            if ((target.Width, target.Height) == (Math.Max(width, 1), Math.Max(height, 1)))
                return false;
            target.GpuTexture.Handle?.Free();
        }
        target = new(width, height, opaque: true);
        return true;
    }

    internal override TextureArea At(float scale) => TextureArea.Whole(GpuTexture);
}
