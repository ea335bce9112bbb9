namespace Skirmish.Client;

public sealed class HallMobaMatchState() : HallRoomState<HallMobaMatchState, UIHallMobaMatch>(Msg.PVPMODE.Moba);
