namespace Skirmish.Client;

/// <summary>A player and their rank.</summary>
public sealed record RankEntry(RankBoard Board, int Rank, RankData Data)
{
    /// <summary>The league rank, or in other rankings the clan.</summary>
    public string Subtitle => Board.Type == eRankType.MMR ? DanDataMgr.Instance.GetDanDataByScore(Data.Para)?.BaseData.Name ?? ""
        : Data.CorpsName;
}
