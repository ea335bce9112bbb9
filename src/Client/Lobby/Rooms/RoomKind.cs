namespace Skirmish.Client;

/// <summary>What one way of playing differs in from the others.</summary>
/// <param name="State">Where the player gathers his team for it.</param>
/// <param name="Picture">The game whose picture stands for it.</param>
public sealed record RoomKind(Msg.PVPMODE Mode, string State, GameMode Picture)
{
    /// <summary>In the order in which they are on offer.</summary>
    public static readonly IReadOnlyList<RoomKind> All =
    [
        new(Msg.PVPMODE.Normal, "HallNewPvpMatchState", GameMode.Kill),
        new(Msg.PVPMODE.ModeRank, "HallRankingMatchState", GameMode.Flag) { Games = () => GlobalConfig.Instance.RankModes },
        new(Msg.PVPMODE.ModeEscapeKill, "HallEscapeMatchState", GameMode.Survival) { Games = () => [GameMode.Survival], Texts = "Escape", Price = () => Tables.CommonCfgInfo.EscapeConsumes },
        new(Msg.PVPMODE.Pve, "HallPveMatchState", GameMode.Defense) { Games = () => [GameMode.Defense], Texts = "Pve", Price = () => Tables.CommonCfgInfo.PveConsumes },
        new(Msg.PVPMODE.ModeMain, "HallTeamMatchState", GameMode.Football) { Title = Foundation.Texts.Get("Room_WarmUp") },
        new(Msg.PVPMODE.Moba, "HallMobaMatchState", GameMode.Moba) { Games = () => GlobalConfig.Instance.MobaModes },
        new(Msg.PVPMODE.Custom, "HallCustomRoomState", GameMode.Robbery),
        new(Msg.PVPMODE.MobaCustom, "HallFiveVSFive", GameMode.Moba2) { Games = () => GlobalConfig.Instance.MobaModes },
    ];

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>What is played there.</summary>
    public Func<GameMode[]> Games { get; private init; } = () => GlobalConfig.Instance.NormalModes;

    /// <summary>What the keys of its texts begin with.</summary>
    public string Texts { get; private init; } = "Moba";

    /// <summary>What each player gives for a battle.</summary>
    public Func<IReadOnlyList<Msg.Consume>> Price { get; private init; } = () => [];

    public string Title { get => field ?? Foundation.Texts.Get($"PMode_{(int)Mode}"); private init; }

    /// <summary>What is special about it.</summary>
    public string About => Foundation.Texts.Get($"Room_About_{(int)Mode}");
    public int Places => HallTeamInfo.GetPlaceCount(Mode);

    /// <summary>Both sides sit in it.</summary>
    public bool HasSeats => Mode is Msg.PVPMODE.Custom or Msg.PVPMODE.MobaCustom;

    /// <summary>The key of what keeps the player out; null when the door is open.</summary>
    public string? Refusal => Self.MatchingInfo.IsMathcing ? "PvpMatching" : null;

    public static RoomKind Of(Msg.PVPMODE mode) => All.First(kind => kind.Mode == mode);
}
