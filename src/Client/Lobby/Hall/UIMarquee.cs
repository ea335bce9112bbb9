using System.Collections;

namespace Skirmish.Client;

/// <summary>Announcements that scroll across the screen, one at a time.</summary>
public sealed class UIMarquee : Component
{
    private const float CheckInterval = 0.2f;

    // Maximum duration in seconds. Longer texts move faster.
    private const float MaxSeconds = 20;

    /// <summary>The visible area.</summary>
    public SceneNode ObjMarquee;
    public Label TxtMarqueeMsg;

    /// <summary>Units per second.</summary>
    public int MarqueeMoveSpeed = 50;

    private static ChatMgr Chat => ChatMgr.Instance;

    protected override void OnEnable() => Delay(CheckShowMarquee, 0, CheckInterval);

    protected override void OnDisable()
    {
        CancelDelays();
        End();
    }

    private void CheckShowMarquee()
    {
        if (Chat.GetOnceMarqueeData() is not { } marquee)
            return;
        Chat.IsMarqueeShowing = true;
        StartRoutine(Run(marquee.ShowContent));
    }

    private IEnumerator Run(string text)
    {
        ObjMarquee.SetActive(true);
        TxtMarqueeMsg.Text = text;
        var (viewWidth, textWidth) = (ObjMarquee.Rectangle!.Size.X, TxtMarqueeMsg.PreferredWidth);
        var box = TxtMarqueeMsg.SceneNode.Rectangle!;
        box.SizeDelta = box.SizeDelta with { X = textWidth };
        box.AnchoredPosition = new(viewWidth, 0);

        var seconds = Math.Min((viewWidth + textWidth) / MarqueeMoveSpeed, MaxSeconds);
        Tween.To(box, () => box.AnchoredPosition.X, x => box.AnchoredPosition = new(x, 0), -textWidth, seconds).Ease(Ease.Linear);
        yield return Wait.Seconds(seconds);
        End();
    }

    private void End()
    {
        Tween.Kill(TxtMarqueeMsg.SceneNode.Rectangle!);
        ObjMarquee.SetActive(false);
        Chat.IsMarqueeShowing = false;
    }
}
