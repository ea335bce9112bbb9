namespace Skirmish.Client;

/// <summary>
/// An input field for the player's name, with a die that suggests one. What a name may not contain cannot be written.
/// </summary>
public sealed class NameInput : Component
{
    public InputField Input;

    // The text when a suggestion was requested. If the player has changed it since, the suggestion is dropped.
    private string _before = "";

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public string Text { get => Input.Text; set => Input.Text = value; }

    /// <summary>The name; null if it is not allowed, and the player has been told why.</summary>
    public string? Read()
    {
        // Somebody may have that name already.
        Focus.Set(Input.SceneNode);
        MakeUserNameLegal();
        if (SelfPlayerInfo.CheckUserNameError(Text) is { } error)
        {
            UIPopupTips.ShowLocalized(error);
            return null;
        }
        if (!Util.IsExistBadWords(Text))
            return Text;
        Text = SelfPlayerInfo.MakeUserNameLegal(Util.RemoveBadWord(Text));
        UIPopupTips.ShowLocalized("DirtyWordsInUserName");
        return null;
    }

    /// <summary>Asks the server for a name that nobody has.</summary>
    [Control]
    public void OnRandom()
    {
        _before = Text;
        Self.RandomUserNameReq();
    }

    protected override void OnCreate() => Self.RandomUserNameChangeCallback.Add(TakeSuggestion);

    protected override void OnDestroy() => Self.RandomUserNameChangeCallback.Remove(TakeSuggestion);

    private void TakeSuggestion()
    {
        if (Text != _before)
            return;
        Text = SelfPlayerInfo.MakeUserNameLegal(Self.CurrentRandomUserName);
        Input.Select(0, Text.Length);
    }

    [Control]
    private void MakeUserNameLegal()
    {
        var name = SelfPlayerInfo.MakeUserNameLegal(Text);
        if (name == Text)
            return;

        // It stays between the same letters.
        var caret = SelfPlayerInfo.MakeUserNameLegal(Text[..Input.Caret]).Length;
        Text = name;
        Input.Select(caret, caret);
    }
}
