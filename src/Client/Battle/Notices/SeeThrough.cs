namespace Skirmish.Client;

/// <summary>Makes its node transparent while a player's fighter is behind it.</summary>
public sealed class SeeThrough : Component
{
    // The alpha of the transparent node, and the change of alpha per second.
    private const float TransparentAlpha = 0.35f, FadePerSecond = 3;

    private CanvasGroup _group;

    protected override void OnCreate() => _group = SceneNode.GetOrAdd<CanvasGroup>();

    protected override void OnUpdate()
    {
        var (step, alpha) = (FadePerSecond * Clock.DeltaTime, UnitHud.IsBehind(SceneNode.Rectangle!) ? TransparentAlpha : 1);
        _group.Alpha = Math.Clamp(alpha, _group.Alpha - step, _group.Alpha + step);
    }
}
