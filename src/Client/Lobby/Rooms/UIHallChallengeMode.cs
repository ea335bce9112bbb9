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
        this.Listen(SelfPlayerInfo.Instance.PassWeekCallback, OnPassWeek);
    }

    // A new week has another challenge.
    private static void OnPassWeek(Msg.CSNtfPassWeekBody week)
    {
        if (Team.IsValid)
            Team.ReqLeaveTeam();
        else
            Team.ClearTeam();
    }
}
