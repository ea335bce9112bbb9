namespace Skirmish.Client;

/// <summary>A ranking of players.</summary>
/// <param name="SkipType">The screen where the player can improve their rank.</param>
public sealed record RankBoard(eRankType Type, eFunSkipType SkipType)
{
    /// <summary>All rankings, in tab order. The last one is for the challenge mode of the current week.</summary>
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

    /// <summary>Sorted by rank.</summary>
    public List<RankEntry> Entries => [.. List.Rows.Select((row, i) => new RankEntry(this, i + 1, row))];

    /// <summary>The unit of the values.</summary>
    public string Unit => Texts.Get($"Rank_Unit_{Type}");

    /// <summary>Describes the weekly award of the challenge mode. Empty for other rankings.</summary>
    public string WeekAward => Type switch
    {
        eRankType.Escape => Texts.Get($"Challenge_AwardDesc_{(int)Msg.PVPMODE.ModeEscapeKill}"),
        eRankType.Pve => Texts.Get($"Challenge_AwardDesc_{(int)Msg.PVPMODE.Pve}"),
        _ => "",
    };

    /// <summary>The reason why the player is not ranked.</summary>
    public string DescribeAbsence() => List.SelfRank switch
    {
        0 => Texts.Get($"Rank_Not_{Type}"),
        > 0 when List.SelfRank > List.Threshold => Texts.Get("Rank_Self_Rank_Out", List.Threshold),
        _ => Texts.Get("Rank_Self_NotIn"),
    };
}
