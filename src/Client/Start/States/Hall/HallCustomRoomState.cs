namespace Skirmish.Client;

public sealed class HallCustomRoomState() : HallRoomState<HallCustomRoomState, UIHallCustomRoom>(Msg.PVPMODE.Custom);
