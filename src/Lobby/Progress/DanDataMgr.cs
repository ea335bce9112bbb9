namespace Skirmish.Lobby;

/// <summary>The tiers of the ranked league, by score.</summary>
public sealed class DanDataMgr : Manager<DanDataMgr>
{
    /// <summary>From the lowest to the highest.</summary>
    public List<DanData> DanDatas => [.. Tables.Dans.Datas.OrderBy(row => row.Cup).Select(row => new DanData(row))];

    public DanData? GetSelfDanData() => GetDanDataByDanLv(SelfPlayerInfo.Instance.PlayerInfo.DanLv);

    /// <summary>0 counts as the first tier.</summary>
    public DanData? GetDanDataByDanLv(uint danLv) => DanDatas.Find(dan => dan.DanLv == Math.Max(1, danLv));

    /// <summary>Null only if there are no tiers at all.</summary>
    public DanData? GetDanDataByScore(uint score) =>
        DanDatas.FindLast(dan => dan.BaseData.Score <= score) ?? DanDatas.FirstOrDefault();

    public uint GetDanLvlByScore(uint score) => GetDanDataByScore(score)?.DanLv ?? 0;

    public string GetDanName(uint danLv) => Tables.GetDan(danLv)?.Name ?? "";

    /// <summary>The progress to the next tier, such as "30/150". In the last tier, the score.</summary>
    public string GetMetalProgressString(uint score)
    {
        var next = DanDatas.FindIndex(dan => dan.BaseData.Score > score);
        if (next < 0)
            return $"{score}";
        var begin = next == 0 ? 0 : DanDatas[next - 1].BaseData.Score;
        return $"{score - begin}/{DanDatas[next].BaseData.Score - begin}";
    }
}
