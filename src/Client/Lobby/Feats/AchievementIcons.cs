namespace Skirmish.Client;

/// <summary>Icons and stars of feats.</summary>
public static class AchievementIcons
{
    private static readonly Color Unlit = new(0.35f, 0.3f, 0.25f, 0.3f);

    /// <summary>The medal for a number of stars.</summary>
    public static Sprite? IconOf(AchievementStageData? stage, bool small = false) =>
        IconSpriteManager.Get(IconSpriteType.Achievement, $"{(small ? "s" : "")}{stage?.BaseData.Icon ?? 0}");

    /// <summary>Shows one star per level of the feat.</summary>
    public static void ShowStars(RowList stars, uint lit, AchievementGroupData feat) =>
        stars.Fill(Enumerable.Range(0, feat.TotalStarCnt), (Image star, int i) => star.Color = i < lit ? Color.White : Unlit);
}
