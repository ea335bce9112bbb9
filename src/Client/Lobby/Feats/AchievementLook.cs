namespace Skirmish.Client;

/// <summary>How feats look, for the player himself and on the cards of others.</summary>
public static class AchievementLook
{
    private static readonly Color Unlit = new(0.35f, 0.3f, 0.25f, 0.3f);

    /// <summary>The medal of so many stars.</summary>
    public static Sprite? IconOf(AchievementStageData? stage, bool small = false) =>
        IconSpriteManager.Get(IconSpriteType.Achievement, $"{(small ? "s" : "")}{stage?.BaseData.Icon ?? 0}");

    /// <summary>One for each time that a feat gets harder.</summary>
    public static void ShowStars(RowList stars, uint lit, AchievementGroupData feat) =>
        stars.Fill(Enumerable.Range(0, feat.TotalStarCnt), (Image star, int i) => star.Color = i < lit ? Color.White : Unlit);
}
