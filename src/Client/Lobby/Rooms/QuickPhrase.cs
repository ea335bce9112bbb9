namespace Skirmish.Client;

/// <summary>A predefined chat message. Pressing it sends it.</summary>
public sealed class QuickPhrase : Component
{
    public Label Phrase;

    private Action<string>? _say;

    public void Show(string phrase, Action<string> say) => (Phrase.Text, _say) = (phrase, say);

    [Control]
    private void OnSay() => _say?.Invoke(Phrase.Text);
}
