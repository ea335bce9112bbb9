namespace Skirmish.Client;

/// <summary>What one way of playing differs in from the others.</summary>
public sealed record RoomKind(Msg.PVPMODE Mode)
{
    private static readonly TimeSpan WholeDay = new(23, 59, 59);

    private static readonly RoomKind[] All =
    [
        new(Msg.PVPMODE.ModeMain),
        new(Msg.PVPMODE.ModeRank) { Games = () => GlobalConfig.Instance.RankModes },
        new(Msg.PVPMODE.ModeEscapeKill) { Games = () => [GameMode.Survival], Texts = "Escape", Price = () => Tables.CommonCfgInfo.EscapeConsumes },
        new(Msg.PVPMODE.Pve) { Games = () => [GameMode.Defense], Texts = "Pve", Price = () => Tables.CommonCfgInfo.PveConsumes },
        new(Msg.PVPMODE.Custom),
        new(Msg.PVPMODE.Normal),
        new(Msg.PVPMODE.Moba) { Games = () => GlobalConfig.Instance.MobaModes },
        new(Msg.PVPMODE.MobaCustom) { Games = () => GlobalConfig.Instance.MobaModes },
    ];

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    /// <summary>What is played there.</summary>
    public Func<GameMode[]> Games { get; private init; } = () => GlobalConfig.Instance.NormalModes;

    /// <summary>What the keys of its texts begin with.</summary>
    public string Texts { get; private init; } = "Moba";

    /// <summary>What each player gives for a battle.</summary>
    public Func<IReadOnlyList<Msg.Consume>> Price { get; private init; } = () => [];

    public string Title => Foundation.Texts.Get($"PMode_{(int)Mode}");
    public int Places => HallTeamInfo.GetPlaceCount(Mode);

    /// <summary>Both sides sit in it.</summary>
    public bool HasSeats => Mode is Msg.PVPMODE.Custom or Msg.PVPMODE.MobaCustom;

    /// <summary>The key of what keeps the player out; null when the door is open.</summary>
    public string? Refusal => Self.MatchingInfo.IsMathcing ? "PvpMatching" : null;

    public static RoomKind Of(Msg.PVPMODE mode) => All.First(kind => kind.Mode == mode);
}
