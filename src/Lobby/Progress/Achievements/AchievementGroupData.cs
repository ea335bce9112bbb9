namespace Skirmish.Lobby;

/// <summary>Achievements of one kind, each harder than the previous one.</summary>
public sealed class AchievementGroupData
{
    internal AchievementGroupData(uint id, IEnumerable<Msg.AchievementData> rows)
    {
        Group = id;
        Items = [.. rows.DistinctBy(row => row.Id).OrderBy(row => row.Id).Select(row => new AchievementData(this, row))];
        var stars = 0u;
        foreach (var item in Items)
            item.StarCnt = stars += item.BaseData.Star;
    }

    public uint Group { get; }
    public List<AchievementData> Items { get; }
    public Msg.ACHIEVEMENTTYPE Type => Items.FirstOrDefault()?.BaseData.Type ?? Msg.ACHIEVEMENTTYPE.AchievementNull;

    /// <summary>Assumes that each achievement gives one star.</summary>
    public int TotalStarCnt => Items.Count;

    /// <summary>The first achievement that has not been collected; the last one if all have been.</summary>
    public AchievementData? CurShowData => Items.Find(item => item.State != eAchiState.IsGot) ?? Items.LastOrDefault();

    public eAchiState State =>
        Items.Exists(item => item.State == eAchiState.CanGet) ? eAchiState.CanGet
        : Items.Exists(item => item.State == eAchiState.NotReach) ? eAchiState.NotReach
        : eAchiState.IsGot;
}
