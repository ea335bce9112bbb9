namespace Skirmish.Client;

/// <summary>Starts a warm-up battle directly, without a room.</summary>
[ResourceConfig("UI/Hall/UITeamModeStart")]
public sealed class UITeamModeStart : UIMenu<UITeamModeStart>
{
    // The player leaves their current team first.
    [Control]
    private void StartGame() => TeamRoom.ConfirmLeaving(() =>
    {
        Close();
        SelfPlayerInfo.Instance.TeamInfo.Leave(() => MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain));
    });
}
