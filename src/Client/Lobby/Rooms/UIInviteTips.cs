namespace Skirmish.Client;

/// <summary>The popup for an invitation to another player's team.</summary>
[ResourceConfig("UI/Hall/UIInviteTips")]
public sealed class UIInviteTips : UIMenu<UIInviteTips>
{
    public PlayerView Player;
    public Label TxtPrompt;

    private uint _teamId;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    public static void Show(Msg.CSNtfInviteJoinTeam invitation)
    {
        var isInSameTeam = Team.IsValid && (Team.TeamId == invitation.TeamId || Team.PlayerIdList.Contains(invitation.Id));
        var isStranger = GameSettings.Instance.InviteLimitOn && !SelfPlayerInfo.Instance.MutualList.Contains(invitation.Id);
        if (!Team.RefusesInvites(invitation.Id) && !isInSameTeam && !isStranger)
            ShowPopup().Init(invitation);
    }

    private void Init(Msg.CSNtfInviteJoinTeam invitation)
    {
        _teamId = invitation.TeamId;
        Player.Show(invitation.Id);
        TxtPrompt.Text = Texts.Get($"BeInvited_Prompt_{(int)invitation.Mode}");
    }

    [Control]
    private void OnClickAgree()
    {
        var teamId = _teamId;

        // No confirmation if the inviting player has just left this team: the player only follows them to the new one.
        if (Team.HasLeft(Player.UserId))
            Join(teamId);
        else
            TeamRoom.ConfirmLeaving(() => Join(teamId));
    }

    // The server removes the player from the queue and from their old team in the same step. If joining fails, nothing changes.
    private static void Join(uint teamId)
    {
        DestroyInstance();
        Team.ReqJoinTeam(teamId);
    }

    [Control]
    private void OnClickReject()
    {
        Team.RefuseInvites(Player.UserId);
        Close();
        UIPopupTips.ShowLocalized("BeInvited_Later");
    }
}
