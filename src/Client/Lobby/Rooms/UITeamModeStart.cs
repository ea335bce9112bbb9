namespace Skirmish.Client;

/// <summary>Starts a warm-up at once, without a room.</summary>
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
