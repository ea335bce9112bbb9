namespace Skirmish.Lobby;

/// <summary>A player's battles in one game type.</summary>
/// <param name="Unlike">The player does not want to be matched for this game type.</param>
public readonly record struct PlayerModeInfo(uint RoundCount, uint WinCount, bool Unlike)
{
    public double WinRate => RoundCount == 0 ? 0 : (double)WinCount / RoundCount;
}

public sealed record PlayerRankSeasonInfo(uint Season, uint MaxMmr, uint RoundCnt, uint WinCnt)
{
    public double WinRate => RoundCnt == 0 ? 0 : (double)WinCnt / RoundCnt;
}

public enum PlayerStatType { RoleCnt, SkinCnt, MvpCnt, MaxWinCombo, DonateCrystalCnt }

/// <content>The player's battle statistics.</content>
public sealed partial class PlayerInfo
{
    private const double GameInfoUpdateInterval = 60;
    private const uint Minute = 60;

    private double _gameInfoTime;
    private uint _lastRole;

    /// <summary>By <see cref="Msg.MAPTYPE"/>. The first entry is the total.</summary>
    public PlayerModeInfo[] ModeInfos { get; } = new PlayerModeInfo[(int)Msg.MAPTYPE.Max];

    /// <summary>Ranked battles of this season, by <see cref="Msg.MAPTYPE"/>.</summary>
    public PlayerModeInfo[] RankModeInfos { get; } = new PlayerModeInfo[(int)Msg.MAPTYPE.Max];

    /// <summary>The seasons in which the player played ranked battles, latest last.</summary>
    public List<PlayerRankSeasonInfo> SeasonInfos { get; } = [];

    /// <summary>The score in ranked battles.</summary>
    public uint MedalCount { get; private set; }
    public uint MaxMmr { get; private set; }
    public uint DanLv => DanDataMgr.Instance.GetDanLvlByScore(MedalCount);

    public uint RoleCnt { get; private set; }
    public uint SkinCnt { get; private set; }
    public uint MvpCnt { get; private set; }
    public uint MaxWiningStreak { get; private set; }
    public uint DonateCrystalCnt { get; private set; }
    public uint ThreeKillCnt { get; private set; }
    public uint MostUsedRole { get; private set; }
    public uint MostUsedRoleTime { get; private set; }

    /// <summary>
    /// The role that other players see: the last one used, otherwise the most used one, otherwise a role that all players have.
    /// </summary>
    public uint FavouriteRole => (Tables.GetRoleInfo(_lastRole) ?? Tables.GetRoleInfo(MostUsedRole) ?? Tables.Roles.Datas[0]).Id;

    // Ranked battles in this season.
    public uint RankMvpCnt { get; private set; }
    public uint RankMaxWinCombo { get; private set; }
    public uint RankWinCombo { get; private set; }
    public uint RankMostUsedRole { get; private set; }
    public uint RankMostUsedRoleTime { get; private set; }
    public uint RankTripleKillCnt { get; private set; }
    public uint CurrentSeason { get; private set; } = 1;

    // Battles with a single survivor: wins this week, total wins, battles, kills.
    public uint BRWinCnt { get; private set; }
    public uint BRTWinCnt { get; private set; }
    public uint BRCnt { get; private set; }
    public uint BRTKillCnt { get; private set; }
    public uint BRMaxKillCnt { get; private set; }
    public uint MaxWiningEscapeStreak { get; private set; }
    public uint MaxWiningEscapeWeek { get; private set; }

    // Battles against the town (PvE).
    public uint PveWeekScore { get; private set; }
    public uint PveMaxScore { get; private set; }
    public uint PveCnt { get; private set; }

    /// <summary>The score in this week's challenge.</summary>
    public uint WeekChallengeScore => Tables.GetWeekChallengeMode(ServerClock.Instance.WeekIndex) switch
    {
        Msg.PVPMODE.Pve => PveWeekScore,
        Msg.PVPMODE.ModeEscapeKill => BRWinCnt,
        _ => 0,
    };

    public uint RoundCount => ModeInfos[0].RoundCount;

    public string MostUsedRoleName => NameOf(MostUsedRole);

    public string RankMostUsedRoleName => NameOf(RankMostUsedRole);

    public bool IsGameInfoOutOfDate =>
        !Mask.HasFlag(PlayerInfoMask.Game) || Clock.RealTime - _gameInfoTime > GameInfoUpdateInterval;

    /// <summary>Null before the player's first ranked battle in this season.</summary>
    public PlayerRankSeasonInfo? CurSeasonInfo =>
        SeasonInfos.LastOrDefault() is { } last && last.Season == CurrentSeason ? last : null;

    public uint CurRankSeasonLeftSec => (uint)Math.Max(
        0, (Tables.DateRankSeason1.AddMonths((int)CurrentSeason) - ServerClock.Instance.GetSvrDateTime()).TotalSeconds);

    /// <summary>Returns a text with the remaining time of the season to which these statistics belong.</summary>
    /// <param name="parts">Number of time units: 1 for "3d", 2 for "3d4h".</param>
    public string DescribeSeasonLeft(int parts) => CurrentSeason.CompareTo(ServerClock.Instance.CurrentRankSeason) switch
    {
        < 0 => Texts.Get("RM_SeasonFinish"),
        > 0 => Texts.Get("RM_SeasonNotBegin"),
        _ when CurRankSeasonLeftSec < Minute => Texts.Get("LessThanOneMinute"),
        _ => Texts.Get("RM_SeasonLeftTime", Util.TimeToString(CurRankSeasonLeftSec, parts, bSimple: true)),
    };

    public PlayerModeInfo this[Msg.MAPTYPE mode] => ModeInfos[(int)mode];

    public uint this[PlayerStatType stat] => stat switch
    {
        PlayerStatType.RoleCnt => RoleCnt,
        PlayerStatType.SkinCnt => SkinCnt,
        PlayerStatType.MvpCnt => MvpCnt,
        PlayerStatType.MaxWinCombo => MaxWiningStreak,
        _ => DonateCrystalCnt,
    };

    public bool IsUnlikeMode(int gm) => gm >= 0 && gm < ModeInfos.Length && ModeInfos[gm].Unlike;

    internal void UpdateUnlikeMode(int mode, bool unlike)
    {
        if (mode >= 0 && mode < ModeInfos.Length)
            ModeInfos[mode] = ModeInfos[mode] with { Unlike = unlike };
    }

    internal void ClearWeekChallenge() => (BRWinCnt, PveWeekScore) = (0, 0);

    internal void EnterNewRankSeason(Msg.CSRspRankSeasonEval seasonEval)
    {
        (CurrentSeason, MedalCount) = (seasonEval.NewIndex, seasonEval.NewInitMMR);

        // The player may have played in the new season before they confirmed the summary of the last one.
        if (CurSeasonInfo != null)
            return;
        (RankMvpCnt, RankMaxWinCombo, RankWinCombo, RankTripleKillCnt) = (0, 0, 0, 0);
        (RankMostUsedRole, RankMostUsedRoleTime) = (0, 0);
        Array.Clear(RankModeInfos);
        SeasonInfos.Add(new(CurrentSeason, MedalCount, 0, 0));
    }

    internal void SetLastRole(uint role)
    {
        _lastRole = role;
        NotifyChange();
    }

    internal void FillStat(Msg.CSDTStat stat)
    {
        _gameInfoTime = Clock.RealTime;
        Mask |= PlayerInfoMask.Game;
        (MedalCount, MaxMmr, RegisterTime) = (stat.MMR, stat.MaxMMR, stat.RegisterTime);
        (RoleCnt, SkinCnt, DonateCrystalCnt) = (stat.RoleCnt, stat.SkinCnt, stat.DonateCrystalCnt);
        (MvpCnt, MaxWiningStreak, ThreeKillCnt) = (stat.MvpCnt, stat.MaxWiningStreak, stat.ThreeKillCnt);
        (MostUsedRole, MostUsedRoleTime, _lastRole) = (stat.MostUsedRole, stat.MostUsedRoleTime, stat.LastRole);
        FillRankStat(stat);
        FillModes(stat);
    }

    private static string NameOf(uint role) => Tables.GetRoleInfo(role)?.Name ?? Texts.Get("None");

    private void FillRankStat(Msg.CSDTStat stat)
    {
        (RankMvpCnt, RankTripleKillCnt) = (stat.RankMvpCnt, stat.RankThreeKillCnt);
        (RankMaxWinCombo, RankWinCombo) = (stat.RankMaxWiningStreak, stat.RankWinningStreak);
        (RankMostUsedRole, RankMostUsedRoleTime) = (stat.RankMostUsedRole, stat.RankMostUsedRoleTime);
        CurrentSeason = Math.Max(1, stat.CurSeason);
        SeasonInfos.Clear();
        SeasonInfos.AddRange(
            from season in stat.SeasonInfo
            orderby season.Key
            select new PlayerRankSeasonInfo(
                season.Key, season.Value.MaxMMR, season.Value.CompetitionCnt, season.Value.CompetitionWinCnt));
    }

    private void FillModes(Msg.CSDTStat stat)
    {
        Fill(ModeInfos, stat.MapStat);
        Fill(RankModeInfos, stat.RankMapStat);
        ModeInfos[0] = new(stat.CompetitionCnt, stat.CompetitionWinCnt, Unlike: false);

        // The server counts battles with a single survivor (escape) and battles against the town (PvE) separately.
        (BRWinCnt, BRTWinCnt, BRCnt) = (stat.EscapeMvpCnt, stat.EscapeTotalMvpCnt, stat.EscapeCnt);
        (BRTKillCnt, BRMaxKillCnt) = (stat.EscapeKillCnt, stat.EscapeMaxKillCnt);
        (MaxWiningEscapeStreak, MaxWiningEscapeWeek) = (stat.MaxWiningEscapeStreak, stat.MaxWiningEscapeWeek);
        (PveWeekScore, PveMaxScore, PveCnt) = (stat.PveWeekScore, stat.PveMaxScore, stat.PveCnt);
        ref var escape = ref ModeInfos[(int)Msg.MAPTYPE.EscapeKill];
        escape = escape with { RoundCount = BRCnt, WinCount = BRTWinCnt };
        ref var pve = ref ModeInfos[(int)Msg.MAPTYPE.Pve];
        pve = pve with { RoundCount = PveCnt };
    }

    private static void Fill(PlayerModeInfo[] modes, IEnumerable<Msg.CSDTMapStat> stats)
    {
        Array.Clear(modes);
        foreach (var stat in stats)
            if (stat.MapType > 0 && stat.MapType < Msg.MAPTYPE.Max)
                modes[(int)stat.MapType] = new(stat.CompetitionCnt, stat.CompetitionWinCnt, stat.Unlike);
    }
}
