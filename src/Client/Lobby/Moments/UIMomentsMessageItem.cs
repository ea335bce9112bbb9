namespace Skirmish.Client;

/// <summary>A comment in the list of posts.</summary>
public sealed class UIMomentsMessageItem : Component
{
    public Label From;
    public Label Words;

    /// <summary>The text of a comment, preceded by the name of the player to whom it replies.</summary>
    public static string Quote(MomentsMessage message) =>
        message.To == ""
            ? message.Content
            : $"@{PlayerInfoManager.Instance.GetPlayerInfo(message.To).UserName} {message.Content}";

    public void Show(MomentsMessage message)
    {
        From.Text = PlayerInfoManager.Instance.GetPlayerInfo(message.From).UserName;
        Words.Text = Quote(message);
    }
}
