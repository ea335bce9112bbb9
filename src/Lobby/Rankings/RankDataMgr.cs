namespace Skirmish.Lobby;

/// <summary>Who is best at what. Lists are asked for when somebody looks at them, and not again for a while.</summary>
public sealed class RankDataMgr : Manager<RankDataMgr>
{
    private const double Lasts = 30;

    private static readonly Dictionary<eRankType, Msg.RANKTYPE> Types = new()
    {
        [eRankType.MMR] = Msg.RANKTYPE.Mmr,
        [eRankType.Mvp] = Msg.RANKTYPE.Mvp,
        [eRankType.BR] = Msg.RANKTYPE.TotalEscape,
        [eRankType.Achievement] = Msg.RANKTYPE.Achievement,
        [eRankType.Escape] = Msg.RANKTYPE.Escape,
        [eRankType.Pve] = Msg.RANKTYPE.Pve,
    };

    /// <summary>A list is new, or the player has moved in it.</summary>
    public readonly Signal<eRankType> RankDataUpdateDlg = new();

    private readonly Dictionary<eRankType, RankList> _lists = Types.Keys.ToDictionary(type => type, _ => new RankList());
    private string _reader = "";

    private static PlayerInfo Self => SelfPlayerInfo.Instance.PlayerInfo;

    public RankList this[eRankType type] => _lists[type];

    /// <summary>What a place in this week's challenge brings; nothing in the other lists.</summary>
    public static IReadOnlyList<Msg.Award> GetRankAwards(eRankType type, int rank) => type switch
    {
        eRankType.Escape => Tables.GetEscapeRankAwards(rank),
        eRankType.Pve => Tables.GetPveRankAwards(rank),
        _ => [],
    };

    /// <returns>False if the list that is there will do.</returns>
    public bool ReqGetRankData(eRankType type)
    {
        var list = this[type];
        if (Clock.RealTime - list.AskedAt <= Lasts)
        {
            PlaceSelf(type);
            return false;
        }
        list.AskedAt = Clock.RealTime;
        Server.Ask(new Msg.CSReqGetNumRank { Type = Types[type] });
        return true;
    }

    /// <summary>The player as a row of such a list.</summary>
    public RankData DescribeSelf(eRankType type) => new(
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

    private void PlaceSelf(eRankType type)
    {
        this[type].Place(DescribeSelf(type));
        RankDataUpdateDlg.Raise(type);
    }

    // The next look asks anew. Whoever comes back after a cut still has before him what he looked at.
    [AtLogin(LoginStep.Rankings)]
    private void Forget(Msg.CSRspLogin login)
    {
        foreach (var type in Types.Keys)
        {
            if (login.Id == _reader)
                _lists[type].AskedAt = null;
            else
                _lists[type] = new();
        }
        _reader = login.Id;
    }

    // Challenges begin anew. The new day itself, on which all lists are asked for, is told next.
    [OnMessage]
    private void NtfPassWeek(Msg.CSNtfPassWeekBody week)
    {
        foreach (var type in new[] { eRankType.Escape, eRankType.Pve })
            _lists[type] = new() { AskedAt = this[type].AskedAt };
    }

    // People move from day to day, and somebody may be looking.
    [OnMessage]
    private void NtfPassDay(Msg.CSNtfPassDayBody day)
    {
        foreach (var type in Types.Keys.Where(type => this[type].AskedAt != null))
            AskAnew(type);
    }

    [OnMessage]
    private void RspRankSeasonEval(Msg.CSRspRankSeasonEval season)
    {
        if (this[eRankType.MMR].AskedAt != null)
            AskAnew(eRankType.MMR);
    }

    private void AskAnew(eRankType type)
    {
        this[type].AskedAt = null;
        ReqGetRankData(type);
    }

    [OnMessage]
    private void RspGetRankData(Msg.CSRspGetNumRank rsp)
    {
        var type = Types.FirstOrDefault(pair => pair.Value == rsp.Type).Key;
        this[type].Fill(rsp);
        PlaceSelf(type);
    }
}
