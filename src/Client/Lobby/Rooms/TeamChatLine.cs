namespace Skirmish.Client;

/// <summary>A line of the team's chat: what somebody said, or that he came or went.</summary>
public sealed class TeamChatLine : Component
{
    public Label Speaker;
    public Label Words;

    public void Show(ChatMsgItem line)
    {
        var name = PlayerInfoManager.Instance.GetPlayerInfo(line.UserId).UserName;
        var news = line.MsgType switch
        {
            ChatMsgType.MemberJoin => "TM_Chat_Join",
            ChatMsgType.MemberLeave => "TM_Chat_Leave",
            ChatMsgType.MemberKickOff => "TM_Chat_Kickoff",
            ChatMsgType.MemberCancelMatch => "TM_Chat_Cancel",
            _ => "",
        };
        Speaker.SceneNode.SetActive(news == "");
        Speaker.Text = name;
        Words.Text = news == "" ? line.Msg : Texts.Get(news, name);
    }
}
