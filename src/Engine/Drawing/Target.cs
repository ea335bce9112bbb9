using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Engine;

/// <summary>A picture that cameras draw into.</summary>
/// <param name="opaque">Nothing shows through, as in a window.</param>
public sealed class Target(int width, int height, bool opaque = false) : Texture(width, height)
{
    internal readonly Sheet Sheet = new(Math.Max(width, 1), Math.Max(height, 1), null) { IsTarget = true, Opaque = opaque };

    /// <summary>
    /// For a picture of the whole window: puts another one in its place unless it has this size. Answers whether what it showed is lost.
    /// </summary>
    internal static bool Resize([NotNull] ref Target? target, int width, int height)
    {
        if (target)
        {
            if ((target.Width, target.Height) == (Math.Max(width, 1), Math.Max(height, 1)))
                return false;
            target.Sheet.OnCard?.GiveBack();
        }
        target = new(width, height, opaque: true);
        return true;
    }

    internal override Spot At(float scale) => Spot.Whole(Sheet);
}
