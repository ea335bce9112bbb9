namespace Skirmish.Client;

/// <summary>Texts for the titles that a player has earned in a battle.</summary>
public static class BattleTitles
{
    private const uint Mvp = 1;

    // The maximum number of names in the short text.
    private const int MaxNames = 3;

    public static bool IsMvp(Msg.CSDTPvpPlayerStat stat) => stat.TitleIds.ContainsKey(Mvp);

    /// <summary>A short text: the title with its reason, or only the names if there are several. Empty if there is none.</summary>
    public static string Describe(Msg.CSDTPvpPlayerStat stat) => Of(stat) switch
    {
        [var only] when only.Name == Tables.GetTitleData(Mvp)?.Name => only.Name,
        [var only] => $"{only.Name}: {only.Reason}",
        { Count: > MaxNames } many => $"{string.Join(" · ", many.Take(MaxNames).Select(title => title.Name))} +{many.Count - MaxNames}",
        var few => string.Join(" · ", few.Select(title => title.Name)),
    };

    /// <summary>All titles with their reasons, one per line.</summary>
    public static string Explain(Msg.CSDTPvpPlayerStat stat) =>
        string.Join('\n', Of(stat).Select(title => $"{title.Name}: {title.Reason}"));

    private static List<(string Name, string Reason)> Of(Msg.CSDTPvpPlayerStat stat) =>
    [
        .. from title in stat.TitleIds.OrderBy(title => title.Key)
           let row = Tables.GetTitleData(title.Key)
           where row != null
           select (row.Name, string.Format(row.Desc, Util.NumberToString(title.Value))),
    ];
}
