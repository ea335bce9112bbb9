namespace Skirmish.Client;

// The rooms, each with the name that it is gone to by and that of its screen. Everything else about them tells RoomKind.

public sealed class HallNewPvpMatchState : HallRoomState<HallNewPvpMatchState, UIHallNewPvpMath>;
public sealed class UIHallNewPvpMath : RoomScreen<UIHallNewPvpMath>;

public sealed class HallRankingMatchState : HallRoomState<HallRankingMatchState, UIHallRankingMatch>;
public sealed class UIHallRankingMatch : RoomScreen<UIHallRankingMatch>;

public sealed class HallEscapeMatchState : HallRoomState<HallEscapeMatchState, UIHallChallengeMode>;
public sealed class HallPveMatchState : HallRoomState<HallPveMatchState, UIHallChallengeMode>;
public sealed class UIHallChallengeMode : RoomScreen<UIHallChallengeMode>;

public sealed class HallTeamMatchState : HallRoomState<HallTeamMatchState, UIHallTeamMatch>;
public sealed class UIHallTeamMatch : RoomScreen<UIHallTeamMatch>;

public sealed class HallMobaMatchState : HallRoomState<HallMobaMatchState, UIHallMobaMatch>;
public sealed class UIHallMobaMatch : RoomScreen<UIHallMobaMatch>;

public sealed class HallCustomRoomState : HallRoomState<HallCustomRoomState, UIHallCustomRoom>;
public sealed class UIHallCustomRoom : RoomScreen<UIHallCustomRoom>;

public sealed class HallFiveVSFive : HallRoomState<HallFiveVSFive, UIHallFiveVSFive>;
public sealed class UIHallFiveVSFive : RoomScreen<UIHallFiveVSFive>;

/// <summary>Whichever of the two challenges has its turn this week.</summary>
public sealed class HallChallengeModeState : HallRoomState<HallChallengeModeState, UIHallChallengeMode>
{
    protected override RoomKind Kind => RoomKind.Of(Tables.GetWeekChallengeMode(ServerClock.Instance.WeekIndex));
}
