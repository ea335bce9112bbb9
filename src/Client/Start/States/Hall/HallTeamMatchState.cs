namespace Skirmish.Client;

public sealed class HallTeamMatchState() : HallRoomState<HallTeamMatchState, UIHallTeamMatch>(Msg.PVPMODE.ModeMain);
