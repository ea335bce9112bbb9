namespace Skirmish.Content;

/// <summary>Names for players who have none: whole ones, or put together of two to four words.</summary>
public static class RandomRoleName
{
    // Whole names, then the words for each place in one that is put together.
    private const int Lists = 5;

    private static string[][]? _words;

    /// <summary>Reads the words. Without it the first name does.</summary>
    public static void InitRandomName()
    {
        var lines = ResUtility.ReadAssetText("txtres/RandomName.bin").ReplaceLineEndings("\n").Split('\n');
        if (lines.Length >= Lists)
            _words = [.. lines.Take(Lists).Select(line => line.Split(' '))];
    }

    public static void ClearRandomName() => _words = null;

    /// <summary>Empty when there are no words.</summary>
    public static string GetOneRandomName()
    {
        if (_words == null)
            InitRandomName();
        if (_words is not [var whole, var first, var second, var third, var last])
            return "";
        return Random.Shared.Next(100) switch
        {
            <= 25 => Pick(whole),
            <= 50 => Pick(first) + Pick(second) + Pick(third) + Pick(last),
            <= 75 => Pick(first) + Pick(second) + Pick(third),
            _ => Pick(first) + Pick(third),
        };
    }

    public static string[] GetMutliRandomNames(int count)
    {
        string[] names = [.. Enumerable.Range(0, Math.Max(1, count)).Select(_ => GetOneRandomName())];
        ClearRandomName();
        return names;
    }

    // The last word of a list only ends it.
    private static string Pick(string[] words) => words[Random.Shared.Next(Math.Max(1, words.Length - 1))];
}
