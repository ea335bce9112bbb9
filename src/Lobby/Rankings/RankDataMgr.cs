namespace Skirmish.Lobby;

/// <summary>The rankings. Each is requested when a screen shows it, and then cached for a while.</summary>
public sealed class RankDataMgr : Manager<RankDataMgr>
{
    private const double CacheSeconds = 30;

    private static readonly Dictionary<eRankType, Msg.RANKTYPE> Types = new()
    {
        [eRankType.MMR] = Msg.RANKTYPE.Mmr,
        [eRankType.Mvp] = Msg.RANKTYPE.Mvp,
        [eRankType.BR] = Msg.RANKTYPE.TotalEscape,
        [eRankType.Achievement] = Msg.RANKTYPE.Achievement,
        [eRankType.Escape] = Msg.RANKTYPE.Escape,
        [eRankType.Pve] = Msg.RANKTYPE.Pve,
    };

    /// <summary>Raised when a ranking has arrived, or the player's rank in it has changed.</summary>
    public readonly Signal<eRankType> RankDataUpdateDlg = new();

    private readonly Dictionary<eRankType, RankList> _lists = Types.Keys.ToDictionary(type => type, _ => new RankList());
    private string _userId = "";

    private static PlayerInfo Self => SelfPlayerInfo.Instance.PlayerInfo;

    public RankList this[eRankType type] => _lists[type];

    /// <summary>Awards for a rank in this week's challenges. Empty for other rankings.</summary>
    public static IReadOnlyList<Msg.Award> GetRankAwards(eRankType type, int rank) => type switch
    {
        eRankType.Escape => Tables.GetEscapeRankAwards(rank),
        eRankType.Pve => Tables.GetPveRankAwards(rank),
        _ => [],
    };

    /// <returns>False if the cached ranking is still valid.</returns>
    public bool ReqGetRankData(eRankType type)
    {
        var list = this[type];
        if (Clock.RealTime - list.RequestTime <= CacheSeconds)
        {
            UpdateSelf(type);
            return false;
        }
        list.RequestTime = Clock.RealTime;
        Server.Request(new Msg.CSReqGetNumRank { Type = Types[type] });
        return true;
    }

    /// <summary>The player's own entry in a ranking.</summary>
    public RankData GetSelfRankData(eRankType type) => new(
        Self.UserId, Self.UserName, Self.PortraitId, Self.PictureFrameId, Self.VipLvl, Self.CorpsName, Self.IsMonthCardUser, ValueOf(type));

    private static uint ValueOf(eRankType type) => type switch
    {
        eRankType.MMR => Self.MedalCount,
        eRankType.Mvp => Self.MvpCnt,
        eRankType.BR => Self.BRTWinCnt,
        eRankType.Achievement => AchievementMgr.Instance.CurStarCnt,
        eRankType.Escape => Self.BRWinCnt,
        _ => Self.PveWeekScore,
    };

    private void UpdateSelf(eRankType type)
    {
        this[type].UpdateSelf(GetSelfRankData(type));
        RankDataUpdateDlg.Raise(type);
    }

    // The rankings are requested again when they are next shown. After a reconnect, the same player still sees the old ones until then.
    [AtLogin(LoginStep.Rankings)]
    private void ClearCache(Msg.CSRspLogin login)
    {
        foreach (var type in Types.Keys)
        {
            if (login.Id == _userId)
                _lists[type].RequestTime = null;
            else
                _lists[type] = new();
        }
        _userId = login.Id;
    }

    // The challenges start again. The message about the new day arrives next, and requests all rankings.
    [OnMessage]
    private void NtfPassWeek(Msg.CSNtfPassWeekBody week)
    {
        foreach (var type in new[] { eRankType.Escape, eRankType.Pve })
            _lists[type] = new() { RequestTime = this[type].RequestTime };
    }

    // Rankings change from day to day, and one may be visible now.
    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day)
    {
        foreach (var type in Types.Keys.Where(type => this[type].RequestTime != null))
            RequestAgain(type);
    }

    [OnMessage]
    private void RspRankSeasonEval(Msg.CSRspRankSeasonEval season)
    {
        if (this[eRankType.MMR].RequestTime != null)
            RequestAgain(eRankType.MMR);
    }

    private void RequestAgain(eRankType type)
    {
        this[type].RequestTime = null;
        ReqGetRankData(type);
    }

    [OnMessage]
    private void RspGetRankData(Msg.CSRspGetNumRank rsp)
    {
        // Other servers may have rankings that this client does not know.
        if (!Types.ContainsValue(rsp.Type))
            return;
        var type = Types.First(pair => pair.Value == rsp.Type).Key;
        this[type].Fill(rsp);
        UpdateSelf(type);
    }
}
