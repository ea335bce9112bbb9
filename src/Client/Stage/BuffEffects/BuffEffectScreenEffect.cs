namespace Skirmish.Client;

/// <summary>A colour overlay on the screen that fades in and out with the buff.</summary>
public sealed class BuffEffectScreenEffect : BuffEffect
{
    public Renderer Renderer;
    public Color Color = Color.White;

    /// <summary>Seconds; 0 disables the fade.</summary>
    public float FadeInTime = 0.5f, FadeOutTime = 0.5f;

    public override void UpdatePresentation()
    {
        var fadeOut = Buff!.LifeTimeMs > 0 ? GetFadeAlpha(Buff.LeftTimeMs, FadeOutTime) : 1;
        var alpha = Math.Min(GetFadeAlpha(Buff.LastTimeMs, FadeInTime), fadeOut);
        Renderer.Overrides.SetColor("_Color", Color with { a = alpha });
    }

    private static float GetFadeAlpha(int ms, float fade) => fade > 0 ? Math.Clamp(ms / 1000f / fade, 0, 1) : 1;
}
