namespace Skirmish.Client;

public sealed class HallEscapeMatchState() : HallRoomState<HallEscapeMatchState, UIHallChallengeMode>(Msg.PVPMODE.ModeEscapeKill);
