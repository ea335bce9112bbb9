namespace Skirmish.Client;

/// <summary>Whoever fights behind its node is seen through it.</summary>
public sealed class SeeThrough : Component
{
    // They fade in a quarter of a second.
    private const float ThinAlpha = 0.35f, FadePerSecond = 3;

    private CanvasGroup _group;

    protected override void OnCreate() => _group = SceneNode.GetOrAdd<CanvasGroup>();

    protected override void OnUpdate()
    {
        var (step, alpha) = (FadePerSecond * Clock.Step, UnitHud.IsBehind(SceneNode.Rectangle!) ? ThinAlpha : 1);
        _group.Alpha = Math.Clamp(alpha, _group.Alpha - step, _group.Alpha + step);
    }
}
