namespace Skirmish.Client;

/// <summary>A player in the list of conversations.</summary>
public sealed class UIHallChatTalkerItem : Component
{
    public PlayerView Player;

    /// <summary>The last message. Without one, the player's status is shown instead.</summary>
    public Label LastWords;

    /// <summary>Shown on the selected conversation.</summary>
    public SceneNode Chosen;
    public SceneNode Unread;
    public Label TxtUnread;

    public void Show(ChatState state)
    {
        Player.Show(state.UserId);
        LastWords.Text = ChatMgr.Instance.GetPrivateMsgByUserId(state.UserId).LastOrDefault().Msg ?? "";
        Player.State!.SceneNode.SetActive(LastWords.Text == "");
        Chosen.SetActive(state.IsTalking);
        Unread.SetActive(state.MsgCount > 0);
        TxtUnread.Text = $"{state.MsgCount}";
    }

    [Control]
    private void OnClick() => ChatMgr.Instance.SetPrivateTalkTo(Player.UserId);
}
