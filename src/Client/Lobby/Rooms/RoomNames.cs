namespace Skirmish.Client;

// The state and the screen of each room. Rooms are opened by the name of their state. Everything else about them is in RoomKind.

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

/// <summary>Opens the challenge mode of the current week.</summary>
public sealed class HallChallengeModeState : HallRoomState<HallChallengeModeState, UIHallChallengeMode>
{
    private static Msg.PVPMODE Mode => Tables.GetWeekChallengeMode(ServerClock.Instance.WeekIndex);

    protected override RoomKind Kind => RoomKind.Of(Mode);

    public override bool TryEnter(object? arg)
    {
        if (Mode != Msg.PVPMODE.ModeMax)
            return base.TryEnter(arg);
        UIPopupTips.ShowLocalized("ErrorCode_41");
        return false;
    }
}
