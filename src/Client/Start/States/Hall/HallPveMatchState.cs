namespace Skirmish.Client;

public sealed class HallPveMatchState() : HallRoomState<HallPveMatchState, UIHallChallengeMode>(Msg.PVPMODE.Pve);
