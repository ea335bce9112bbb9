namespace Skirmish.Content;

/// <summary>Random names for players: complete ones, or combinations of two to four words.</summary>
public static class RandomRoleName
{
    // Complete names, and the words for each position in a combination.
    private const int ListCount = 5;

    private static string[][]? _words;

    /// <summary>Reads the words. Called automatically for the first name.</summary>
    public static void InitRandomName()
    {
        var lines = ResUtility.ReadAssetText("txtres/RandomName.bin").ReplaceLineEndings("\n").Split('\n');
        if (lines.Length >= ListCount)
            _words = [.. lines.Take(ListCount).Select(line => line.Split(' '))];
    }

    public static void ClearRandomName() => _words = null;

    /// <summary>Returns an empty string if there are no words.</summary>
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

    // The last word only marks the end of the list.
    private static string Pick(string[] words) => words[Random.Shared.Next(Math.Max(1, words.Length - 1))];
}
