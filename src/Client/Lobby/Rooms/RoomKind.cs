namespace Skirmish.Client;

/// <summary>
/// A game mode and the properties of its room: requirements, opening hours and game types. The price and the number of places belong to the
/// <see cref="PvpModeExtension">mode</see> itself, because the server needs them too.
/// </summary>
/// <param name="State">Name of the room's state.</param>
public sealed record RoomKind(Msg.PVPMODE Mode, string State)
{
    /// <summary>All modes, in display order.</summary>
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

    /// <summary>The possible game types.</summary>
    public Func<GameMode[]> Games { get; private init; } = () => GlobalConfig.Instance.NormalModes;

    public UnlockFunction Lock { get; private init; }

    /// <summary>Null if the mode has no ranking.</summary>
    public RankBoard? Ranking { get; private init; }

    public Func<OpeningHours> Hours { get; private init; } = () => OpeningHours.WholeDay;

    /// <summary>The captain can choose the game type.</summary>
    public bool HasMapChoice { get; private init; }

    /// <summary>The server chooses the game type, and players can exclude some.</summary>
    public bool HasPreferences { get; private init; }

    public string Title => Texts.Get($"PMode_{(int)Mode}");

    /// <summary>A short description.</summary>
    public string About => Texts.Get($"Room_About_{(int)Mode}");

    /// <summary>A battle costs tickets.</summary>
    public bool IsChallenge => Mode.Price.Count > 0;

    /// <summary>A custom battle: the room has seats for both sides.</summary>
    public bool HasSeats => Mode.IsCustom;

    /// <summary>The message why the player cannot enter the room. Null if they can.</summary>
    public string? EntryError =>
        !UnlockManager.Instance.CheckUnlocked(Lock) ? UnlockManager.Instance.GetUnlockText(Lock)
        : Self.MatchingInfo.IsMathcing ? Texts.Get("PvpMatching")
        : Mode == Msg.PVPMODE.ModeRank && ServerClock.Instance.GetSvrDateTime() < Tables.DateRankStartTime ? Texts.Get("RM_NotBegin")
        : null;

    /// <summary>The time until the room opens or closes. Empty if the mode is locked or always open.</summary>
    public string HoursText
    {
        get
        {
            var (hours, now) = (Hours(), ServerClock.Instance.GetSvrTimeOfDay());
            return hours.IsWholeDay || !UnlockManager.Instance.CheckUnlocked(Lock) ? ""
                : hours.IsNever ? Texts.Get("MobaNotStart")
                : Texts.Get(
                    hours.IsOpen(now) ? "Main_EndOfTime" : "Main_StartOfTime",
                    Util.TimeToString(hours.UntilChange(now), 2, bSimple: true));
        }
    }

    public static RoomKind Of(Msg.PVPMODE mode) => All.First(kind => kind.Mode == mode);
}
