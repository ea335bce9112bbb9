namespace Skirmish.Client;

/// <summary>A prepared sentence, sent with one press.</summary>
public sealed class QuickPhrase : Component
{
    public Label Phrase;

    private Action<string>? _say;

    public void Show(string phrase, Action<string> say) => (Phrase.Text, _say) = (phrase, say);

    [Control]
    private void OnSay() => _say?.Invoke(Phrase.Text);
}
