namespace Skirmish.Client;

/// <summary>Somebody with whom the player talks.</summary>
public sealed class UIHallChatTalkerItem : Component
{
    public PlayerView Player;

    /// <summary>What was said last. Where he is stands there until then.</summary>
    public Label LastWords;

    /// <summary>Shown on the conversation that is open.</summary>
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
