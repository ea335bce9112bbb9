namespace Skirmish.Client;

public sealed class HallNewPvpMatchState() : HallRoomState<HallNewPvpMatchState, UIHallNewPvpMath>(Msg.PVPMODE.Normal);
