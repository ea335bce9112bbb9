/*
 * Fills a row from one invitation and keeps it for OnJoin, which sends the join request through
 * TeamRoom.ConfirmLeaving.
 */
namespace Skirmish.Client;

/// <summary>A public invitation to a room.</summary>
public sealed class UIInvitationItem : Component
{
    public PlayerView Player;
    public Label ModeTxt;
    public Label ItemMsgContent;
    public Label SendTime;
    public Button BtnJoin;

    private InviteInfo? _invitation;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    public void Show(InviteInfo invitation)
    {
        _invitation = invitation;
        Player.Show(invitation.OwnerId ?? "");
        ModeTxt.Text = Texts.Get($"PMode_{invitation.RoomType}");
        ItemMsgContent.Text = invitation.InviteDes ?? "";
        SendTime.Text = ServerClock.Instance.GetTimeString(invitation.Time);
        // Disabled for the player's current room; an equal id does not count while the team is not
        // valid.
        BtnJoin.Interactable = !Team.IsValid || Team.TeamId != invitation.RoomId;
    }

    [Control]
    private void OnJoin()
    {
        // The room number is copied here, so refilling the row during the confirmation does not
        // change the target.
        if (_invitation is { RoomId: var room })
            TeamRoom.ConfirmLeaving(() => Team.ReqJoinTeam((uint)room));
    }
}
