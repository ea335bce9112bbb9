/*
 * Shows the captain's name, the members and the messages of the team, and sends what the player
 * types. Refresh rebuilds all of this from the team's current data. It is tied to the follow list
 * and to player details as well as to the team, because the member rows and the names in
 * notifications depend on them.
 */
namespace Skirmish.Client;

/// <summary>The team chat.</summary>
[ResourceConfig("UI/Hall/UIHallTeamChat")]
public sealed class UIHallTeamChat : Component
{
    public Label TxtCap;

    public RowList Members;
    public UIChatMsgPanel ChatPanel;
    public SceneNode ObjQuiet;
    public MessageInput IFChat;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;

    protected override void OnCreate()
    {
        IFChat.Limit = Tables.CommonCfgInfo.ChatMsgMaxLen;
        // The text is kept by the callback, so a failed send can hand it back to the input.
        IFChat.Sent.Add(text => Team.ReqTeamMsg(text, isSent =>
        {
            if (!isSent)
                IFChat.Restore(text);
        }));
        this.Watch(
            Refresh, Team.ChatMsgCallback, Team.MemberCancelMatchDlg, Team.InfoChangeCallback, Self.FollowListChangeCallback,
            PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
    }

    private void Refresh()
    {
        // Without a captain, the lookup uses an empty id instead of null.
        TxtCap.Text = Texts.Get("TeamChatTitle", PlayerInfoManager.Instance.GetPlayerInfo(Team.CaptainId ?? "").UserName);
        Members.Fill(Team.PlayerIdList, (UITeamChatMemberItem row, string id) => row.Show(id));
        ChatPanel.Show(Team.TeamChatMsgList.Select(Describe), timed: true);
        ObjQuiet.SetActive(Team.TeamChatMsgList.Count == 0);
    }

    // Converts notifications, such as a player joining, to text.
    private static ChatMsgItem Describe(ChatMsgItem message)
    {
        var textKey = message.MsgType switch
        {
            ChatMsgType.MemberJoin => "TM_Chat_Join",
            ChatMsgType.MemberLeave => "TM_Chat_Leave",
            ChatMsgType.MemberKickOff => "TM_Chat_Kickoff",
            ChatMsgType.MemberCancelMatch => "TM_Chat_Cancel",
            _ => null,
        };
        // The copy leaves the stored notification as it was, so the next refresh builds the text
        // again with a name that arrived later.
        return textKey == null
            ? message
            : message with { Msg = Texts.Get(textKey, PlayerInfoManager.Instance.GetPlayerInfo(message.UserId).UserName) };
    }
}
