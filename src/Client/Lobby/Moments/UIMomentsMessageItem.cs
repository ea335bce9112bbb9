namespace Skirmish.Client;

/// <summary>What somebody said below a notice, in short.</summary>
public sealed class UIMomentsMessageItem : Component
{
    public Label From;
    public Label Words;

    /// <summary>With the name of whom it answers.</summary>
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
