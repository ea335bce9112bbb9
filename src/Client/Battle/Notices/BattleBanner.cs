namespace Skirmish.Client;

/// <summary>
/// A message over the battle that fades in, stays a while and fades out. The newest one takes the place of the others.
/// </summary>
public abstract class BattleBanner<T> : UIMenu<T> where T : BattleBanner<T>
{
    private const float FadeInTime = 0.2f;
    private const float FadeOutTime = 0.5f;

    /// <summary>Seconds that a message stays if nobody says otherwise.</summary>
    public float HideTime = 2;

    public CanvasGroup CanvasGroup;

    private Tween? _fade;

    public static void Hide() => IsVisable = false;

    /// <summary>Nobody reads banners while the battle catches up with what was missed.</summary>
    protected static bool CanShow => GameStuff.GameContext is { FrameSynchr.IsSpeedUpMode: false };

    protected void Appear(float hideTime)
    {
        IsVisable = true;
        CancelDelays();
        CanvasGroup.Alpha = 0;
        Fade(1, FadeInTime);
        Delay(FadeOut, hideTime > 0 ? hideTime : HideTime);
    }

    private void FadeOut()
    {
        Fade(0, FadeOutTime);
        Delay(Hide, FadeOutTime);
    }

    private void Fade(float destVal, float time)
    {
        _fade?.Kill();
        _fade = Tween.To(CanvasGroup, () => CanvasGroup.Alpha, alpha => CanvasGroup.Alpha = alpha, destVal, time);
    }
}
