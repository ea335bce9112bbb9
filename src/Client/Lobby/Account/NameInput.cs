namespace Skirmish.Client;

/// <summary>
/// An input field for a player name, with a button for a random name. Characters that are not allowed are removed while typing.
/// </summary>
public sealed class NameInput : Component
{
    public InputField Input;

    // The text when a suggestion was requested. If the player has changed it since, the suggestion is dropped.
    private string _textAtRequest = "";

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    public string Text { get => Input.Text; set => Input.Text = value; }

    /// <summary>Returns the name. If it is not allowed, shows the reason and returns null.</summary>
    public string? Read()
    {
        // Keeps the focus, because the server may reject the name as taken.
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

    /// <summary>Requests an unused random name from the server.</summary>
    [Control]
    public void OnRandom()
    {
        _textAtRequest = Text;
        Self.RandomUserNameReq();
    }

    protected override void OnCreate() => Self.RandomUserNameChangeCallback.Add(ApplySuggestion);

    protected override void OnDestroy() => Self.RandomUserNameChangeCallback.Remove(ApplySuggestion);

    private void ApplySuggestion()
    {
        if (Text != _textAtRequest)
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

        // Keeps the caret between the same characters.
        var caret = SelfPlayerInfo.MakeUserNameLegal(Text[..Input.Caret]).Length;
        Text = name;
        Input.Select(caret, caret);
    }
}
