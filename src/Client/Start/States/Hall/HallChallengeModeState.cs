namespace Skirmish.Client;

/// <summary>The challenge of this week.</summary>
public sealed class HallChallengeModeState() : HallRoomState<HallChallengeModeState, UIHallChallengeMode>(Msg.PVPMODE.ModeEscapeKill)
{
    protected override Msg.PVPMODE Mode => Tables.GetWeekChallengeMode(ServerClock.Instance.WeekIndex);
}
