namespace Skirmish.Client;

/// <summary>Where a player writes his name: what cannot stand in one goes when he is done, and a die makes up another.</summary>
public sealed class NameInput : Component
{
    public InputField Input;

    public string Text { get => Input.Text; set => Input.Text = value; }

    /// <summary>The name, if it may be one. Otherwise the player is told what is wrong with it.</summary>
    public string? Read()
    {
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

    [Control]
    public void OnRandom() => Text = RandomRoleName.GetOneRandomName();

    [Control]
    private void MakeUserNameLegal() => Text = SelfPlayerInfo.MakeUserNameLegal(Text);
}
