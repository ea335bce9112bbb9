/*
 * Each call to Say shows the next line, plays the fighter's sound and restarts the timer that
 * hides the bubble.
 */
namespace Skirmish.Client;

/// <summary>A speech bubble in which a fighter says its lines in turn.</summary>
public sealed class FighterSpeechBubble : Component
{
    private const int LineCount = 2;
    private const float DisplaySeconds = 3.5f;

    public SceneNode Bubble;
    public Label TxtWords;

    private int _next;

    public void Say(uint role)
    {
        TxtWords.Text = Texts.Get($"Entity_{role}_Say_{_next++ % LineCount + 1}");
        AudioManager.Instance.PlaySound($"AbRes/Audio/Role/role{role}");
        Bubble.SetActive(true);
        // Without this, the timer of an earlier call would hide the new line too soon.
        CancelDelay(Hide);
        Delay(Hide, DisplaySeconds);
    }

    private void Hide() => Bubble.SetActive(false);
}
