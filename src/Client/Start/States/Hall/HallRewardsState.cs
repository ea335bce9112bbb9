namespace Skirmish.Client;

public sealed class HallRewardsState : HallScreenState<HallRewardsState, UIRewards>;
