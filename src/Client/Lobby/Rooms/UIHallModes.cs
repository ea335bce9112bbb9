/*
 * Fills the list with one ModeRoomButton for each entry of RoomKind.All, and again on
 * LoginCallback. The handlers open the warm-up popup, the chat at its invitations and the popup
 * for joining by number.
 */
namespace Skirmish.Client;

/// <summary>The list of all game modes.</summary>
[ResourceConfig("UI/Hall/UIHallModes")]
public sealed class UIHallModes : HallScreen<UIHallModes>
{
    public RowList Modes;

    protected override void Initialize() => this.Watch(Refresh, SelfPlayerInfo.Instance.LoginCallback);

    private void Refresh() => Modes.Fill(RoomKind.All, (ModeRoomButton button, RoomKind kind) => button.Show(kind));

    [Control]
    private void OnWarmUp() => UITeamModeStart.ShowPopup();

    [Control]
    private void OnInvitations() => UIChat.Show(eChatClassType.Invite);

    [Control]
    private void OnJoin() => UIHallAddRoom.ShowPopup();
}

public sealed class HallModesState : HallScreenState<HallModesState, UIHallModes>;
