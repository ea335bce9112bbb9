namespace Skirmish.Client;

/// <summary>
/// A way to play, and what its room needs to know: who may come in, when it is open, which games there are. Price and places, which
/// the server has to know too, are the <see cref="PvpModeExtension">mode's</see> own.
/// </summary>
/// <param name="State">Where the player gathers his team for it.</param>
public sealed record RoomKind(Msg.PVPMODE Mode, string State)
{
    /// <summary>In the order in which they are on offer.</summary>
    public static readonly IReadOnlyList<RoomKind> All =
    [
        new(Msg.PVPMODE.Normal, HallNewPvpMatchState.Name) { Ranking = League, HasPreferences = true },
        new(Msg.PVPMODE.ModeRank, HallRankingMatchState.Name)
        {
            Games = () => GlobalConfig.Instance.RankModes,
            Lock = UnlockFunction.RankingMatch, Hours = () => new(Self.MMRStartDate, Self.MMREndDate),
            Ranking = League,
        },
        new(Msg.PVPMODE.ModeEscapeKill, HallEscapeMatchState.Name)
        {
            Games = () => [GameMode.Survival],
            Lock = UnlockFunction.SurvivalMode, Hours = () => new(Self.EscapeStart, Self.EscapeEnd),
            Ranking = new(eRankType.Escape, eFunSkipType.EscapeMatch),
        },
        new(Msg.PVPMODE.Pve, HallPveMatchState.Name)
        {
            Games = () => [GameMode.Defense],
            Lock = UnlockFunction.PveMode, Hours = () => new(Self.PveStart, Self.PveEnd),
            Ranking = new(eRankType.Pve, eFunSkipType.PVE),
        },
        new(Msg.PVPMODE.ModeMain, HallTeamMatchState.Name) { HasPreferences = true },
        new(Msg.PVPMODE.Moba, HallMobaMatchState.Name)
        {
            Games = () => GlobalConfig.Instance.MobaModes, Hours = () => new(Self.MobaStart, Self.MobaEnd),
        },
        new(Msg.PVPMODE.Custom, HallCustomRoomState.Name) { Lock = UnlockFunction.TeamMatch, HasMapChoice = true },
        new(Msg.PVPMODE.MobaCustom, HallFiveVSFive.Name)
        {
            Games = () => GlobalConfig.Instance.MobaModes, Lock = UnlockFunction.TeamMatch,
        },
    ];

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static RankBoard League => new(eRankType.MMR, eFunSkipType.RankingMatch);

    /// <summary>What is played there.</summary>
    public Func<GameMode[]> Games { get; private init; } = () => GlobalConfig.Instance.NormalModes;

    public UnlockFunction Lock { get; private init; }

    /// <summary>Its ranking, if there is one.</summary>
    public RankBoard? Ranking { get; private init; }

    /// <summary>When it is open.</summary>
    public Func<OpeningHours> Hours { get; private init; } = () => OpeningHours.WholeDay;

    /// <summary>The captain chooses what is played.</summary>
    public bool HasMapChoice { get; private init; }

    /// <summary>The server offers some games, and the player may say what he likes.</summary>
    public bool HasPreferences { get; private init; }

    public string Title => Texts.Get($"PMode_{(int)Mode}");

    /// <summary>What is special about it.</summary>
    public string About => Texts.Get($"Room_About_{(int)Mode}");

    /// <summary>Nobody comes in without a ticket.</summary>
    public bool IsChallenge => Mode.Price.Count > 0;

    /// <summary>The room has seats for both sides.</summary>
    public bool HasSeats => Mode.IsCustom;

    /// <summary>Why the player may not enter; null when he may.</summary>
    public string? Refusal =>
        !UnlockManager.Instance.CheckUnlocked(Lock) ? UnlockManager.Instance.GetUnlockText(Lock)
        : Self.MatchingInfo.IsMathcing ? Texts.Get("PvpMatching")
        : Mode == Msg.PVPMODE.ModeRank && ServerClock.Instance.GetSvrDateTime() < Tables.DateRankStartTime ? Texts.Get("RM_NotBegin")
        : null;

    public static RoomKind Of(Msg.PVPMODE mode) => All.First(kind => kind.Mode == mode);
}
