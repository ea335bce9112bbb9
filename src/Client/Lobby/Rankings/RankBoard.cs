namespace Skirmish.Client;

/// <summary>One of the lists that players are ranked in.</summary>
/// <param name="Climb">Where one rises in it.</param>
public sealed record RankBoard(eRankType Type, eFunSkipType Climb)
{
    /// <summary>In the order of their tabs. The last one is this week's challenge.</summary>
    public static IReadOnlyList<RankBoard> All =>
    [
        new(eRankType.MMR, eFunSkipType.RankingMatch),
        new(eRankType.Mvp, eFunSkipType.NewPvp),
        new(eRankType.BR, eFunSkipType.EscapeMatch),
        new(eRankType.Achievement, eFunSkipType.Achievement),
        Tables.GetWeekChallengeMode(ServerClock.Instance.WeekIndex) == Msg.PVPMODE.Pve
            ? new(eRankType.Pve, eFunSkipType.PVE) : new(eRankType.Escape, eFunSkipType.EscapeMatch),
    ];

    public RankList List => RankDataMgr.Instance[Type];

    /// <summary>The first one first.</summary>
    public List<RankEntry> Entries => [.. List.Rows.Select((row, i) => new RankEntry(this, i + 1, row))];

    /// <summary>What the numbers count.</summary>
    public string Unit => Texts.Get($"Rank_Unit_{Type}");

    /// <summary>What this week's challenge brings on Monday; empty for the other lists.</summary>
    public string WeekAward => Type switch
    {
        eRankType.Escape => Texts.Get($"Challenge_AwardDesc_{(int)Msg.PVPMODE.ModeEscapeKill}"),
        eRankType.Pve => Texts.Get($"Challenge_AwardDesc_{(int)Msg.PVPMODE.Pve}"),
        _ => "",
    };

    /// <summary>Why the player has no place.</summary>
    public string DescribeAbsence() => List.SelfRank switch
    {
        0 => Texts.Get($"Rank_Not_{Type}"),
        > 0 when List.SelfRank > List.Threshold => Texts.Get("Rank_Self_Rank_Out", List.Threshold),
        _ => Texts.Get("Rank_Self_NotIn"),
    };
}
