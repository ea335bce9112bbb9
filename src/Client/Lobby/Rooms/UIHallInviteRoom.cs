/*
 * Checks the typed message, closes the popup and sends the message as an invitation, creating a
 * room first if the team is not valid. ChatMgr keeps the wait between invitations;
 * RefreshSendState reads it on opening and again when the countdown ends, which enables the
 * button.
 */
namespace Skirmish.Client;

/// <summary>Sends an invitation to the player's room to all players, with a message.</summary>
[ResourceConfig("UI/Hall/UIHallInviteRoom")]
public sealed class UIHallInviteRoom : UIMenu<UIHallInviteRoom>
{
    public InputField InviteDes;
    public Button InviteBtn;

    /// <summary>Time until the next invitation can be sent.</summary>
    public Countdown TimeRoot;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    protected override void Initialize()
    {
        InviteDes.Limit = (int)Tables.CommonCfgInfo.ChatMsgMaxLen;
        InviteDes.Text = Texts.Get("CR_InviteDesTip");
        TimeRoot.Ended.Add(RefreshSendState);
        RefreshSendState();
    }

    /// <summary>
    /// Reads the team's id and mode when called, so a new room must exist by then.
    /// </summary>
    private static void SendMsg(string des) => ChatMgr.Instance.sendMsgToServer(des, (int)Team.TeamId, (int)Team.Mode, isSent =>
    {
        if (isSent)
            UIPopupTips.ShowLocalized("CR_InviteSuccess");
    });

    private void RefreshSendState()
    {
        var remaining = ChatMgr.Instance.GetNextInviteLeftTime();
        InviteBtn.Interactable = remaining == 0;
        TimeRoot.Show(remaining);
    }

    [Control]
    private void InviteCallBack()
    {
        var des = InviteDes.Text.Trim();
        if (des == "")
        {
            UIPopupTips.ShowLocalized("CR_InviteDes");
            return;
        }
        if (Util.IsExistBadWords(des))
        {
            UIPopupTips.ShowLocalized("CR_InviteBadWord");
            InviteDes.Text = "";
            return;
        }

        Close();
        // Without a valid team, sending waits for the callback of the create request. The text was
        // read before closing.
        if (Team.IsValid)
            SendMsg(des);
        else
            Team.ReqCreateRoom(Team.Mode, () => SendMsg(des));
    }
}
