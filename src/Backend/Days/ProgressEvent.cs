namespace Skirmish.Backend;

/// <summary>Something that a player has done or reached, in terms of the conditions of tasks and achievements.</summary>
public sealed class ProgressEvent
{
    // Values that are added up.
    private readonly Dictionary<Msg.CONDTYPE, uint> _sums = [];

    // Values of which the highest counts.
    private readonly Dictionary<Msg.CONDTYPE, uint> _maxima = [];

    // Values that are also counted separately by a parameter, such as a buff or a game type.
    private readonly Dictionary<Msg.CONDTYPE, IDictionary<uint, uint>> _sumsByParameter = [];

    private Msg.PVPMODE _mode;

    public static ProgressEvent Of(Msg.CONDTYPE type, uint times = 1) => new() { _sums = { [type] = times } };

    public static ProgressEvent OfBattle(BattleOutcome outcome)
    {
        var stat = outcome.Stat;
        var (wins, best, inTeam) = (outcome.Won ? 1u : 0, outcome.IsBest ? 1u : 0, stat.TeamPlayerNum > 1 ? 1u : 0);
        var result = new ProgressEvent
        {
            _mode = outcome.Mode,
            _sums =
            {
                [Msg.CONDTYPE.ChallengePvp] = 1, [Msg.CONDTYPE.CompetitionCnt] = 1, [Msg.CONDTYPE.ChallengeModePvp] = 1,
                [Msg.CONDTYPE.WinPvp] = wins, [Msg.CONDTYPE.WinModePvp] = wins,
                [Msg.CONDTYPE.Mvp] = best, [Msg.CONDTYPE.ModeMvp] = best,
                [Msg.CONDTYPE.JoinTeam] = inTeam, [Msg.CONDTYPE.FriendTeamGame] = inTeam,
                [Msg.CONDTYPE.ModeCumulativeKill] = stat.KillNum, [Msg.CONDTYPE.Killalone] = stat.KillAlone,
                [Msg.CONDTYPE.CumulativeAssist] = stat.AssistKillNum,
                [Msg.CONDTYPE.CumulativeSkill] = stat.SkillNum, [Msg.CONDTYPE.CumulativeUltimateSkill] = stat.UltimateSkillNum,
                [Msg.CONDTYPE.CumulativeOutputDamage] = stat.TotalOutputDamage, [Msg.CONDTYPE.CumulativeReceiveDamage] = stat.TotalDamage,
                [Msg.CONDTYPE.CumulativeCureOthers] = stat.TotalCure,
                [Msg.CONDTYPE.CumulativeUseBloodBottle] = stat.BloodBottleNum, [Msg.CONDTYPE.Accelerate] = stat.AccelerateCount,
            },
            _maxima =
            {
                [Msg.CONDTYPE.ModeKill] = stat.KillNum, [Msg.CONDTYPE.Assist] = stat.AssistKillNum,
                [Msg.CONDTYPE.StreakKill] = stat.MaxKillStreakNum,
                [Msg.CONDTYPE.Skill] = stat.SkillNum, [Msg.CONDTYPE.UltimateSkill] = stat.UltimateSkillNum,
                [Msg.CONDTYPE.OutputDamage] = stat.TotalOutputDamage, [Msg.CONDTYPE.ReceiveDamage] = stat.TotalDamage,
            },
        };
        foreach (var (type, count) in stat.OtherStat1)
            result._sums.TryAdd((Msg.CONDTYPE)type, count);
        foreach (var (type, counts) in stat.OtherStat2)
            result._sumsByParameter.TryAdd((Msg.CONDTYPE)type, counts.Map);

        // The simulation reports this for every player who met the condition, but only the winner has earned it.
        if (outcome is not { Mode: Msg.PVPMODE.ModeEscapeKill, Won: true })
            result._sums.Remove(Msg.CONDTYPE.EscapeMvpZeroThreeLevelSkill);
        return result;
    }

    /// <summary>What the player owns and has reached so far.</summary>
    public static ProgressEvent OfAccount(Account account)
    {
        var login = account.Login;
        var (fighters, outfits) = (Statistics.FightersOf(login), Statistics.OutfitsOf(login));
        return new()
        {
            _maxima =
            {
                [Msg.CONDTYPE.ReachLevel] = login.Base.Lvl, [Msg.CONDTYPE.CumulativeLoginDays] = login.LoginDays,
                [Msg.CONDTYPE.OwnCountRole] = fighters, [Msg.CONDTYPE.GetCountRole] = fighters,
                [Msg.CONDTYPE.OwnCountSkin] = outfits, [Msg.CONDTYPE.GetCountSkin] = outfits,
                [Msg.CONDTYPE.FollowPlayer] = (uint)account.Follows.Count,
                [Msg.CONDTYPE.ReachVipLevel] = login.Vip?.Lvl ?? 0, [Msg.CONDTYPE.ReachCup] = login.Stat.Cup,
                [Msg.CONDTYPE.JoinCorps] = login.Corps.Id == "" ? 0u : 1,
                [Msg.CONDTYPE.OwnCountMoney] = login.Base.Money, [Msg.CONDTYPE.ReachBattleStageLevel] = login.BattleStage?.Lvl ?? 0,
            },
        };
    }

    /// <summary>Returns the new progress towards a condition, which never exceeds the required value.</summary>
    public uint Advance(Msg.Cond condition, uint progress)
    {
        var reached = !IsInMode(condition) ? progress
            : _maxima.TryGetValue(condition.Type, out var maximum) ? Math.Max(progress, maximum)
            : _sumsByParameter.TryGetValue(condition.Type, out var values) ? Advance(condition, progress, ValueOf(values, condition))
            : _sums.TryGetValue(condition.Type, out var increase) ? progress + (ulong)increase
            : progress;
        return (uint)Math.Min(reached, (ulong)Math.Max(condition.Para[0], 0));
    }

    // For holding an area, the best battle counts.
    private static ulong Advance(Msg.Cond condition, uint progress, uint increase) =>
        condition.Type == Msg.CONDTYPE.AreaOccupy ? Math.Max(progress, increase) : progress + (ulong)increase;

    private static uint ValueOf(IDictionary<uint, uint> values, Msg.Cond condition) =>
        condition.Para is [_, > 0 and var parameter, ..] ? values.TryGetValue((uint)parameter, out var count) ? count : 0
            : (uint)values.Values.Sum(count => (long)count);

    // Each decimal digit of the condition's modes stands for one mode.
    private bool IsInMode(Msg.Cond condition) => condition.Modes is not > 0 || $"{condition.Modes}".Contains($"{(int)_mode}");
}
