namespace Skirmish.Engine;

/// <summary>
/// Poses are not reset automatically, so a model that has fallen would stay on the ground. Therefore the basic animations, standing
/// and running, get additional keys that reset everything that other animations change.
/// </summary>
internal static class ResetKeys
{
    public static IEnumerable<Animation> Add(Animation[] animations, SkeletonData data)
    {
        var moved = new List<Timeline>();
        foreach (var line in animations.SelectMany(animation => animation.Timelines))
        {
            if (!moved.Any(line.ChangesSameProperty))
                moved.Add(line);
        }
        // Animations of the upper body play on a higher track, so they must not reset the legs.
        var walking = animations.Where(IsLower).SelectMany(animation => animation.Timelines).ToArray();
        return animations.Select(animation => IsLower(animation) ? Complete(animation, moved, data)
            : IsUpper(animation) ? Complete(animation, moved.Where(line => !walking.Any(line.ChangesSameProperty)), data)
            : animation);
    }

    private static Animation Complete(Animation animation, IEnumerable<Timeline> moved, SkeletonData data)
    {
        var missing = moved.Where(line => !animation.Timelines.Any(line.ChangesSameProperty)).Select(line => line.AtRest(data));
        return animation with { Timelines = [.. animation.Timelines, .. missing] };
    }

    // "idle_down" and "run_up" animate the legs, "idle01" and "run02" the upper body.
    private static bool IsLower(Animation animation) => animation.Name.StartsWith("idle_") || animation.Name.StartsWith("run_");

    private static bool IsUpper(Animation animation) => animation.Name.StartsWith("idle") || animation.Name.StartsWith("run");
}
