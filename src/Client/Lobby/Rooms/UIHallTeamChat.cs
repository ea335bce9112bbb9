namespace Skirmish.Client;

/// <summary>What the team has said since it came together, and who is in it.</summary>
[ResourceConfig("UI/Hall/UIHallTeamChat")]
public sealed class UIHallTeamChat : UIMenu<UIHallTeamChat>
{
    public InputField IFChat;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    [Control]
    private void OnClickSendMsg()
    {
        if (IFChat.Text.Trim() is not { Length: > 0 } text)
        {
            UIPopupTips.ShowLocalized("Chat_MsgEmptyPrompt");
            return;
        }
        Team.ReqTeamMsg(text);
        IFChat.Text = "";
    }
}
