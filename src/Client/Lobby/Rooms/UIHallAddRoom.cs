/*
 * Checks the typed room number, refuses the player's current team, and otherwise closes the popup
 * before TeamRoom.ConfirmLeaving gets the join request.
 */
using System.Globalization;

namespace Skirmish.Client;

/// <summary>Joins another player's room by its number.</summary>
[ResourceConfig("UI/Hall/UIHallAddRoom")]
public sealed class UIHallAddRoom : UIMenu<UIHallAddRoom>
{
    public InputField RoomIdInput;

    [Control]
    private void AddRoomCallBack()
    {
        // NumberStyles.None takes digits alone, so "+5", "1 2" and 4294967296 are refused like 0.
        if (!uint.TryParse(RoomIdInput.Text.Trim(), NumberStyles.None, CultureInfo.InvariantCulture, out var id) || id == 0)
            UIPopupTips.ShowLocalized("CR_StringError");
        else if (id == SelfPlayerInfo.Instance.TeamInfo.TeamId)
            UIPopupTips.ShowLocalized("CR_StringEqual");
        else
        {
            Close();
            TeamRoom.ConfirmLeaving(() => SelfPlayerInfo.Instance.TeamInfo.ReqJoinTeam(id));
        }
    }
}
