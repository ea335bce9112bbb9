namespace Skirmish.ContentBuilder;

/// <summary>Suggests corrections for misspelt names.</summary>
public static class Spelling
{
    /// <summary>Returns the end of an error message, or "" if no known name is similar.</summary>
    public static string Hint(string wrong, IEnumerable<string> known)
    {
        // Names that differ only in digits are no spelling mistakes.
        var letters = WithoutDigits(wrong);
        var similar = known.Where(name => IsSimilar(wrong, name) && WithoutDigits(name) != letters);
        return similar.MinBy(name => EditDistance(wrong, name)) is { } best ? $"; did you mean {best}?" : "";
    }

    private static bool IsSimilar(string wrong, string name)
    {
        var maxDistance = Math.Min(2, wrong.Length / 3);
        return IsAbbreviation(wrong, name)
            || (Math.Abs(name.Length - wrong.Length) <= maxDistance && EditDistance(wrong, name) <= maxDistance);
    }

    private static string WithoutDigits(string name) => string.Concat(name.Where(letter => !char.IsAsciiDigit(letter)));

    /// <summary>True if the name contains all letters of the wrong one in the same order, and has at most twice as many.</summary>
    private static bool IsAbbreviation(string wrong, string name)
    {
        var matched = 0;
        foreach (var letter in name)
            matched += matched < wrong.Length && wrong[matched] == letter ? 1 : 0;
        return matched == wrong.Length && matched > 1 && 2 * matched >= name.Length;
    }

    /// <summary>The edit distance (Levenshtein).</summary>
    private static int EditDistance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0]++;
            for (var j = 1; j <= b.Length; j++)
                (diagonal, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
