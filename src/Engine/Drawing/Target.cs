namespace Skirmish.Engine;

/// <summary>A picture that cameras draw into.</summary>
public sealed class Target(int width, int height) : Texture(width, height)
{
    internal readonly Sheet Sheet = new(Math.Max(width, 1), Math.Max(height, 1), null) { IsTarget = true };

    internal override Spot At(float scale) => Spot.Whole(Sheet);
}
