namespace Skirmish.Lobby;

/// <summary>The best players of past seasons. These never change, so each season is requested only once.</summary>
public sealed class RankFameDataMgr : Manager<RankFameDataMgr>
{
    public readonly Signal<Msg.CSDTRankSeasonHallInfo> DataReceiveCallback = new();

    private readonly Dictionary<uint, Msg.CSDTRankSeasonHallInfo> _seasons = [];

    /// <summary>Null until the season has arrived.</summary>
    public Msg.CSDTRankSeasonHallInfo? GetFameData(uint season) => _seasons.GetValueOrDefault(season);

    public void EnsureFameData(uint season)
    {
        if (!_seasons.ContainsKey(season))
            Server.Request(new Msg.CSReqRankSeasonHallOfFame { Index = season });
    }

    [OnMessage]
    private void RspFameData(Msg.CSRspRankSeasonHallOfFame rsp)
    {
        _seasons[rsp.Info.Index] = rsp.Info;
        DataReceiveCallback.Raise(rsp.Info);
    }
}
