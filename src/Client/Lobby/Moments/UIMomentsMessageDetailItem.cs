namespace Skirmish.Client;

/// <summary>The text of a post or of a comment below it. Pressing it starts a reply.</summary>
public sealed class UIMomentsMessageDetailItem : Component
{
    public PlayerView Author;
    public Label TxtName;
    public Label TxtDate;
    public Label Words;
    public SceneNode ObjDelete;

    private MomentsDataCell _state;
    private MomentsMessage? _message;
    private Action<MomentsMessage?> _onReply;

    private static string Self => SelfPlayerInfo.Instance.UserId;

    /// <param name="message">Null for the post itself.</param>
    public void Show(MomentsDataCell state, MomentsMessage? message, Action<MomentsMessage?> onReply)
    {
        _state = state;
        _message = message;
        _onReply = onReply;
        var authorId = message?.From ?? state.Owner;
        Author.Show(authorId);
        TxtName.Text = PlayerInfoManager.Instance.GetPlayerInfo(authorId).UserName;
        TxtDate.Text = ServerClock.Instance.GetShortTimeString(message?.Time ?? state.Pubdate);
        Words.Text = message == null ? state.TextContent : UIMomentsMessageItem.Quote(message);
        Words.SceneNode.SetActive(Words.Text != "");
        ObjDelete.SetActive(message != null && (state.Owner == Self || message.From == Self));
    }

    [Control]
    private void OnClick() => _onReply(_message);

    [Control]
    private void OnClickDelete()
    {
        var (state, message) = (_state.Number, _message!.Number);
        UIPopupDialog.Confirm(
            null, Texts.Get("Mom_31"), () => MomentsMgr.Instance.ReqDeleteMessage(state, message),
            Texts.Get("Mom_28"), Texts.Get("Cancel"));
    }
}
