namespace Skirmish.Client;

/// <summary>A place in a list, and who has it.</summary>
public sealed record RankEntry(RankBoard Board, int Rank, RankData Data)
{
    /// <summary>In the league his tier, elsewhere his clan, if he has one.</summary>
    public string Rest => Board.Type == eRankType.MMR ? DanDataMgr.Instance.GetDanDataByScore(Data.Para)?.BaseData.Name ?? ""
        : Data.CorpsName;
}
