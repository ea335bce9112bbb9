namespace Skirmish.Client;

public sealed class HallAchievementState : HallScreenState<HallAchievementState, UIHallAchievement>;
