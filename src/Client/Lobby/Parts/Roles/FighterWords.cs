namespace Skirmish.Client;

/// <summary>What a fighter has to say, in his own voice: one line after the other, each for a moment.</summary>
public sealed class FighterWords : Component
{
    private const int Lines = 2;
    private const float Time = 3.5f;

    public SceneNode Bubble;
    public Label TxtWords;

    private int _next;

    public void Say(uint role)
    {
        TxtWords.Text = Texts.Get($"Entity_{role}_Say_{_next++ % Lines + 1}");
        AudioManager.Instance.PlaySound($"AbRes/Audio/Role/role{role}");
        Bubble.SetActive(true);
        CancelDelay(Hush);
        Delay(Hush, Time);
    }

    private void Hush() => Bubble.SetActive(false);
}
