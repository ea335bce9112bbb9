namespace Skirmish.Client;

/// <summary>What somebody said below a notice, in short.</summary>
public sealed class UIMomentsMessageItem : Component
{
    public Label From;
    public Label Words;

    public void Show(MomentsMessage message)
    {
        From.Text = PlayerInfoManager.Instance.GetPlayerInfo(message.From).UserName;
        Words.Text = message.Content;
    }
}
