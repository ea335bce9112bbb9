using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Engine;

/// <summary>A picture that cameras draw into.</summary>
public sealed class Target(int width, int height) : Texture(width, height)
{
    internal readonly Sheet Sheet = new(Math.Max(width, 1), Math.Max(height, 1), null) { IsTarget = true };

    /// <summary>Puts another one in its place unless it has this size. Answers whether what it showed is lost.</summary>
    internal static bool Resize([NotNull] ref Target? target, int width, int height)
    {
        if (target)
        {
            if ((target.Width, target.Height) == (Math.Max(width, 1), Math.Max(height, 1)))
                return false;
            target.Sheet.OnCard?.GiveBack();
        }
        target = new(width, height);
        return true;
    }

    internal override Spot At(float scale) => Spot.Whole(Sheet);
}
