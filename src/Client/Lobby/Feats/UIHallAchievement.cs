namespace Skirmish.Client;

/// <summary>The screen for feats: an overview with the awards for stars, and a page for each kind of feat.</summary>
[ResourceConfig("UI/Hall/Achievement/UIHallAchievement")]
public sealed class UIHallAchievement : HallScreen<UIHallAchievement>
{
    public PageHost Pages;
}

public sealed class HallAchievementState : HallScreenState<HallAchievementState, UIHallAchievement>;
