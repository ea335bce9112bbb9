namespace Skirmish.Screens;

/// <summary>A message that fades in and out automatically. A new message replaces the current one.</summary>
public abstract class FadingMessage<T> : UIMenu<T> where T : FadingMessage<T>
{
    private const float FadeInTime = 0.2f;
    private const float FadeOutTime = 0.5f;

    /// <summary>Default duration in seconds.</summary>
    public float HideTime = 2;

    public CanvasGroup CanvasGroup;

    protected void Appear(float hideTime)
    {
        IsVisable = true;
        CancelDelays();
        CanvasGroup.Alpha = 0;
        Fade(1, FadeInTime);
        Delay(FadeOut, hideTime > 0 ? hideTime : HideTime);
    }

    /// <summary>Called after the message has faded out.</summary>
    protected abstract void Leave();

    private void FadeOut()
    {
        Fade(0, FadeOutTime);
        Delay(Leave, FadeOutTime);
    }

    private void Fade(float destVal, float time)
    {
        Tween.Kill(CanvasGroup);
        Tween.To(CanvasGroup, () => CanvasGroup.Alpha, alpha => CanvasGroup.Alpha = alpha, destVal, time);
    }
}
