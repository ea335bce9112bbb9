namespace Skirmish.Engine;

/// <summary>
/// Nothing resets a pose: a model that fell down would keep lying. So the animations that it always comes back to, standing
/// and running, hold everything in its setup pose that any other animation moves.
/// </summary>
internal static class RestKeys
{
    public static IEnumerable<Animation> Add(Animation[] animations, SkeletonData data)
    {
        var moved = new List<Timeline>();
        foreach (var line in animations.SelectMany(animation => animation.Timelines))
        {
            if (!moved.Any(line.Rivals))
                moved.Add(line);
        }
        // The upper body plays over the legs: it must not hold still what walks below it.
        var walking = animations.Where(IsLower).SelectMany(animation => animation.Timelines).ToArray();
        return animations.Select(animation => IsLower(animation) ? Complete(animation, moved, data)
            : IsUpper(animation) ? Complete(animation, moved.Where(line => !walking.Any(line.Rivals)), data)
            : animation);
    }

    private static Animation Complete(Animation animation, IEnumerable<Timeline> moved, SkeletonData data)
    {
        var missing = moved.Where(line => !animation.Timelines.Any(line.Rivals)).Select(line => line.AtRest(data));
        return animation with { Timelines = [.. animation.Timelines, .. missing] };
    }

    // "idle_down" and "run_up" move the legs, "idle01" and "run02" the rest.
    private static bool IsLower(Animation animation) => animation.Name.StartsWith("idle_") || animation.Name.StartsWith("run_");

    private static bool IsUpper(Animation animation) => animation.Name.StartsWith("idle") || animation.Name.StartsWith("run");
}
