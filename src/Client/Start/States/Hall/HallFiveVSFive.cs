namespace Skirmish.Client;

public sealed class HallFiveVSFive() : HallRoomState<HallFiveVSFive, UIHallFiveVSFive>(Msg.PVPMODE.MobaCustom);
