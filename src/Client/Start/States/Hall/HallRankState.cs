namespace Skirmish.Client;

public sealed class HallRankState : HallScreenState<HallRankState, UIRanking>;
