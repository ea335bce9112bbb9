namespace Skirmish.Client;

/// <summary>The medal of so many stars, for the player himself and on the cards of others.</summary>
public static class AchievementLook
{
    public static Sprite? IconOf(AchievementStageData? stage, bool small = false) =>
        IconSpriteManager.Get(IconSpriteType.Achievement, $"{(small ? "s" : "")}{stage?.BaseData.Icon ?? 0}");
}
