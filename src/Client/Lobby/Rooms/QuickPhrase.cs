namespace Skirmish.Client;

/// <summary>A predefined chat message. Pressing it sends it.</summary>
public sealed class QuickPhrase : Component
{
    public Label Phrase;

    private Action<string>? _send;

    public void Show(string phrase, Action<string> send) => (Phrase.Text, _send) = (phrase, send);

    [Control]
    private void OnSay() => _send?.Invoke(Phrase.Text);
}
