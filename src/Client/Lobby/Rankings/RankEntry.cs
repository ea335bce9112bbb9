namespace Skirmish.Client;

/// <summary>A player and their rank.</summary>
public sealed record RankEntry(RankBoard Board, int Rank, RankData Data)
{
    /// <summary>The league rank and the clan.</summary>
    public string Subtitle => string.Join(" · ", new[] { Dan?.BaseData.Name, Data.CorpsName }.Where(text => !string.IsNullOrEmpty(text)));

    /// <summary>The league rank, or the medal for a number of stars. Null in other rankings.</summary>
    public Sprite? Icon => Board.Type == eRankType.Achievement
        ? AchievementIcons.IconOf(AchievementMgr.Instance.GetStageData(Data.Para), small: true)
        : Dan is { } dan ? IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv) : null;

    private DanData? Dan => Board.Type == eRankType.MMR ? DanDataMgr.Instance.GetDanDataByScore(Data.Para) : null;
}
