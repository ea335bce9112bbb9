namespace Skirmish.Client;

public sealed class HallRankingMatchState() : HallRoomState<HallRankingMatchState, UIHallRankingMatch>(Msg.PVPMODE.ModeRank);
