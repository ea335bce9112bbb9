namespace Skirmish.Client;

/// <summary>What the team has said since it came together, and who came and went meanwhile.</summary>
[ResourceConfig("UI/Hall/UIHallTeamChat")]
public sealed class UIHallTeamChat : UIMenu<UIHallTeamChat>
{
    public MeasuredList ChatPanel;
    public MessageInput IFChat;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    protected override void Initialize()
    {
        base.Initialize();
        IFChat.Limit = Tables.CommonCfgInfo.ChatMsgMaxLen;
        IFChat.Sent.Add(Team.ReqTeamMsg);
        this.Watch(Refresh, Team.ChatMsgCallback, Team.InfoChangeCallback, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
    }

    private void Refresh() => ChatPanel.Fill(Team.TeamChatMsgList, (TeamChatLine row, ChatMsgItem line) => row.Show(line));
}
