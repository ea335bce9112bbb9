namespace Skirmish.Client;

/// <summary>
/// The private chat: the list of conversations followed by all other friends, and the messages of the selected conversation.
/// </summary>
[ResourceConfig("UI/Hall/UIHallChat")]
public sealed class UIHallChat : Component
{
    private const int MaxTalkers = 20;

    // Seconds between status requests.
    private const float StatusInterval = 3;

    public SceneNode ObjEmpty;
    public SceneNode ObjMore;
    public RowList Talkers;
    public UITeamChatMemberItem Partner;
    public UIChatMsgPanel ChatPanel;
    public MessageInput IFChat;

    private bool _isFirstRefresh = true;

    // Text that the player has written, but not sent, by the id of its recipient.
    private readonly Dictionary<string, string> _drafts = [];

    // Id of the selected player.
    private string _partner = "";

    private static ChatMgr Chat => ChatMgr.Instance;
    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void OnCreate()
    {
        IFChat.Limit = Tables.CommonCfgInfo.ChatMsgMaxLen;
        IFChat.Sent.Add(Send);
        // Reopens the last conversation, unless there are unread messages.
        if (Chat.GetPrivateCurrentTalker() == null && Chat.PrivateLastUsrId != "" && Chat.GetPrivateNewMsgCount() == 0)
            Chat.SetPrivateTalkTo(Chat.PrivateLastUsrId);
        Self.UpdateMutualList();
        this.Watch(Refresh, Chat.DataChangeDlg, Self.MutualListChangeCallback, Self.FollowListChangeCallback);
        Delay(RequestStatus, 0, StatusInterval);
    }

    // Messages that arrive from now on count as unread.
    protected override void OnDestroy()
    {
        Chat.PrivateLastUsrId = Chat.GetPrivateCurrentTalker()?.UserId ?? "";
        Chat.SetPrivateTalking(null);
    }

    private void Refresh()
    {
        var talkers = FindTalkers();
        ObjEmpty.SetActive(talkers.Count == 0);
        ObjMore.SetActive(talkers.Count > 0);
        if (talkers.Count == 0)
            return;
        if (Chat.GetPrivateCurrentTalker() is not { } partner)
        {
            Chat.SetPrivateTalkTo(talkers[0].UserId);
            return;
        }
        if (partner.UserId != _partner)
        {
            _drafts[_partner] = IFChat.Text;
            _partner = partner.UserId;
            IFChat.Text = _drafts.GetValueOrDefault(_partner, "");
            Focus.Set(IFChat.Input.SceneNode);
        }
        Talkers.Fill(talkers.Take(MaxTalkers), (UIHallChatTalkerItem row, ChatState state) => row.Show(state));
        Partner.Show(partner.UserId);
        ChatPanel.Show(Chat.GetPrivateMsgByUserId(partner.UserId), timed: true);
    }

    private List<ChatState> FindTalkers()
    {
        var talkers = Chat.GetPrivateChatStateList(bSort: _isFirstRefresh);
        _isFirstRefresh = false;
        var otherFriends = Self.MutualList.Where(id => !talkers.Exists(state => state.UserId == id))
            .OrderByDescending(id => PlayerInfoManager.Instance.GetPlayerInfo(id).IsRealPlayerOnline);
        return [.. talkers, .. otherFriends.Select(id => new ChatState(id))];
    }

    private static void RequestStatus()
    {
        if (Chat.GetPrivateCurrentTalker() is { } partner)
            PlayerInfoManager.Instance.ReqPlayerStatus(partner.UserId);
        // The other friends in the list. This limits its own rate.
        PlayerInfoManager.Instance.ReqAllFollowPlayerStatus();
    }

    private static void Send(string text)
    {
        if (Chat.GetPrivateCurrentTalker() is not { } partner)
            return;
        Chat.AddPrivateChatMsg(partner.UserId, text, selfSend: true);
        Chat.ReqSendPrivateChat(partner.UserId, text);
    }

    [Control]
    private void OnClickFindPlayer() => UIFindPlayer.ShowPopup();

    [Control]
    private void OnClickSkipToFriend() => FunctionSkip.SkipTo(eFunSkipType.Friends);
}
