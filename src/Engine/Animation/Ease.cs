namespace Skirmish.Engine;

public enum Ease { Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InBack, OutBack }

public static class EaseExtension
{
    /// <summary>
    /// Maps the progress in time to the progress of the animation, both from 0 to 1. InBack first moves below 0, and OutBack
    /// moves beyond 1 before it ends.
    /// </summary>
    public static float At(this Ease ease, float t, float overshoot = 1.70158f) => ease switch
    {
        Ease.InQuad => t * t,
        Ease.OutQuad => t * (2 - t),
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - InverseCube(t),
        Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
        Ease.OutBack => 1 - Ease.InBack.At(1 - t, overshoot),
        _ => t,
    };

    private static float InverseCube(float t) => (1 - t) * (1 - t) * (1 - t);
}
