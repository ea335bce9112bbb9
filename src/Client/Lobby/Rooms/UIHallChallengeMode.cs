namespace Skirmish.Client;

/// <summary>The room of both challenges, which cost tickets.</summary>
[ResourceConfig("UI/Hall/UIHallChallengeMode")]
public sealed class UIHallChallengeMode : UIMenu<UIHallChallengeMode>
{
    public TeamRoom Room;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    protected override void Initialize()
    {
        Room.Mode = Team.Mode == Msg.PVPMODE.ModeEscapeKill ? Msg.PVPMODE.ModeEscapeKill : Msg.PVPMODE.Pve;

        // A new week has another challenge.
        this.Listen(SelfPlayerInfo.Instance.PassWeekCallback, _ => Team.Leave());
    }
}
