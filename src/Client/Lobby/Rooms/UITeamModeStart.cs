namespace Skirmish.Client;

/// <summary>Starts a warm-up at once, without a room.</summary>
[ResourceConfig("UI/Hall/UITeamModeStart")]
public sealed class UITeamModeStart : UIMenu<UITeamModeStart>
{
    // A team that plays something else stays behind.
    [Control]
    private void StartGame() => TeamRoom.AskBefore(() =>
    {
        Close();
        SelfPlayerInfo.Instance.TeamInfo.Leave(() => MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain));
    });
}
