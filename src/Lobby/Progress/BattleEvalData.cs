namespace Skirmish.Lobby;

/// <summary>A finished battle, its rewards, and the player's state before it. The rewards have already been added.</summary>
/// <param name="Result">The result from the server.</param>
/// <param name="BeforeLevel">The player's level.</param>
/// <param name="PreDanLv">The player's dan.</param>
/// <param name="PreMMRValue">The player's ranked score.</param>
/// <param name="IsFirstWin">The first win of the day, which doubles all rewards.</param>
public sealed record BattleEvalData(Msg.CSNtfPvpStatus Result, uint BeforeLevel, uint PreDanLv, uint PreMMRValue, bool IsFirstWin)
{
    /// <summary>The player's own side. The first side, if the player is missing in the result.</summary>
    public Msg.CSDTCampData SelfTeam { get; } = Result.CampResult.Camp.LastOrDefault(HasSelf) ?? Result.CampResult.Camp[0];

    public Msg.CSDTPvpPlayerStat SelfPlayer => SelfTeam.PlayerStat.LastOrDefault(IsSelf) ?? SelfTeam.PlayerStat[0];

    /// <summary>The player's own side first. There are only more than two if every player fights alone.</summary>
    public IEnumerable<Msg.CSDTCampData> Teams => Result.CampResult.Camp.OrderBy(camp => camp != SelfTeam);

    public bool IsRanked => Result.Mode == Msg.PVPMODE.ModeRank;

    /// <summary>Battles between friends have no consequences.</summary>
    public bool IsCustom => Result.Mode.IsCustom;

    public static bool IsSelf(Msg.CSDTPvpPlayerStat stat) => stat.Id == SelfPlayerInfo.Instance.UserId;

    /// <summary>Number of items of this type, including the bonus for the first win.</summary>
    public int CountOf(Msg.ITEMTYPE type) => Item.Sum(Result.Award, type);

    private static bool HasSelf(Msg.CSDTCampData camp) => camp.PlayerStat.Any(IsSelf);
}
