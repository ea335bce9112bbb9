namespace Skirmish.Client;

/// <summary>What the team talks about.</summary>
[ResourceConfig("UI/Hall/UIHallTeamChat")]
public sealed class UIHallTeamChat : Component
{
    public Label TxtCap;

    /// <summary>A press tells who somebody is.</summary>
    public RowList Members;
    public MeasuredList ChatPanel;
    public SceneNode ObjQuiet;
    public MessageInput IFChat;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    protected override void OnCreate()
    {
        IFChat.Limit = Tables.CommonCfgInfo.ChatMsgMaxLen;
        IFChat.Sent.Add(text => Team.ReqTeamMsg(text, isSaid =>
        {
            if (!isSaid)
                IFChat.GiveBack(text);
        }));
        this.Watch(Refresh, Team.ChatMsgCallback, Team.InfoChangeCallback, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
    }

    private void Refresh()
    {
        TxtCap.Text = Texts.Get("TeamChatTitle", PlayerInfoManager.Instance.GetPlayerInfo(Team.CaptainId ?? "").UserName);
        Members.Fill(Team.PlayerIdList, (PlayerView face, string id) => face.Show(id));
        ChatPanel.Fill(Team.TeamChatMsgList, (TeamChatLine row, ChatMsgItem line) => row.Show(line));
        ObjQuiet.SetActive(Team.TeamChatMsgList.Count == 0);
    }
}
