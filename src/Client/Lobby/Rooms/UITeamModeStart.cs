namespace Skirmish.Client;

/// <summary>Straight into a warm-up, without a room and without waiting for friends.</summary>
[ResourceConfig("UI/Hall/UITeamModeStart")]
public sealed class UITeamModeStart : UIMenu<UITeamModeStart>
{
    [Control]
    private void StartGame()
    {
        Close();
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
    }
}
