namespace Skirmish.Lobby;

/// <summary>A battle that is over, what it brought, and how the player stood before. All of it is booked by now.</summary>
/// <param name="Result">As the server settled it.</param>
/// <param name="BeforeLevel">The player's own.</param>
/// <param name="PreDanLv">His step of the league.</param>
/// <param name="PreMMRValue">His score there.</param>
/// <param name="IsFirstWin">The first one of the day: everything came twice.</param>
public sealed record BattleEvalData(Msg.CSNtfPvpStatus Result, uint BeforeLevel, uint PreDanLv, uint PreMMRValue, bool IsFirstWin)
{
    /// <summary>The player's own side. The first one, if the server forgot him.</summary>
    public Msg.CSDTCampData SelfTeam { get; } = Result.CampResult.Camp.LastOrDefault(HasSelf) ?? Result.CampResult.Camp[0];

    public Msg.CSDTPvpPlayerStat SelfPlayer => SelfTeam.PlayerStat.LastOrDefault(IsSelf) ?? SelfTeam.PlayerStat[0];

    /// <summary>The own side first. More than two are only counted where everybody fights for himself.</summary>
    public IEnumerable<Msg.CSDTCampData> Teams => Result.CampResult.Camp.OrderBy(camp => camp != SelfTeam);

    public bool IsRanked => Result.Mode == Msg.PVPMODE.ModeRank;

    /// <summary>Between friends nothing is at stake.</summary>
    public bool IsForFun => Result.Mode.IsCustom;

    public static bool IsSelf(Msg.CSDTPvpPlayerStat stat) => stat.Id == SelfPlayerInfo.Instance.UserId;

    /// <summary>How much of something came, with what the first win added.</summary>
    public int CountOf(Msg.ITEMTYPE type) => Item.Sum(Result.Award, type);

    private static bool HasSelf(Msg.CSDTCampData camp) => camp.PlayerStat.Any(IsSelf);
}
