namespace Skirmish.Client;

/// <summary>The latest message of the team chat. Without a team it is that of the world chat.</summary>
public sealed class TeamTalk : Component
{
    public PlayerView Speaker;
    public Label LatestMsg;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    private static ChatMsgItem Latest =>
        Team.ChatMsgList.Count > 0 || Team.IsValid
            ? Team.ChatMsgList.LastOrDefault()
            : ChatMgr.Instance.GetLastWorldMsg(1).LastOrDefault();

    protected override void OnCreate() => this.Watch(RefreshLatestMsg, Team.ChatMsgCallback, ChatMgr.Instance.WorldChatMsgDlg);

    private void RefreshLatestMsg()
    {
        var latest = Latest;
        Speaker.SceneNode.SetActive(latest != default);
        if (latest != default)
            Speaker.Show(latest.UserId);
        LatestMsg.Text = latest == default ? Texts.Get("ClickChat") : latest.Msg;
    }

    [Control]
    private void OnClickChat() => UIChat.Show(Team.IsValid ? eChatClassType.Team : eChatClassType.World);
}
