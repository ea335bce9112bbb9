namespace Skirmish.Engine;

/// <summary>
/// Poses are not reset automatically, so a model that has fallen would stay on the ground. Therefore the basic animations, standing
/// and running, get additional keys that reset everything that other animations change.
/// </summary>
internal static class ResetKeys
{
    public static IEnumerable<Animation> Add(Animation[] animations, SkeletonData data)
    {
        var animated = new List<Timeline>();
        foreach (var timeline in animations.SelectMany(animation => animation.Timelines))
        {
            if (!animated.Any(timeline.ChangesSameProperty))
                animated.Add(timeline);
        }
        // Animations of the upper body play on a higher track, so they must not reset the legs.
        var legTimelines = animations.Where(IsLower).SelectMany(animation => animation.Timelines).ToArray();
        return animations.Select(animation => IsLower(animation) ? Complete(animation, animated, data)
            : IsUpper(animation) ? Complete(animation, animated.Where(timeline => !legTimelines.Any(timeline.ChangesSameProperty)), data)
            : animation);
    }

    private static Animation Complete(Animation animation, IEnumerable<Timeline> animated, SkeletonData data)
    {
        var missing = animated.Where(timeline => !animation.Timelines.Any(timeline.ChangesSameProperty))
            .Select(timeline => timeline.AtRest(data));
        return animation with { Timelines = [.. animation.Timelines, .. missing] };
    }

    // "idle_down" and "run_up" animate the legs, "idle01" and "run02" the upper body.
    private static bool IsLower(Animation animation) => animation.Name.StartsWith("idle_") || animation.Name.StartsWith("run_");

    private static bool IsUpper(Animation animation) => animation.Name.StartsWith("idle") || animation.Name.StartsWith("run");
}
