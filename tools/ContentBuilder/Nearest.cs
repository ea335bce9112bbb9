namespace Skirmish.ContentBuilder;

/// <summary>What somebody probably meant who wrote a name that does not exist.</summary>
public static class Nearest
{
    /// <summary>The end of a sentence, empty when nothing is near.</summary>
    public static string Hint(string wrong, IEnumerable<string> known)
    {
        // Every number is near to another one, and none of them is meant.
        var letters = WithoutDigits(wrong);
        var near = known.Where(name => IsNear(wrong, name) && WithoutDigits(name) != letters);
        return near.MinBy(name => Steps(wrong, name)) is { } best ? $"; did you mean {best}?" : "";
    }

    private static bool IsNear(string wrong, string name)
    {
        var most = Math.Min(2, wrong.Length / 3);
        return IsShortFor(wrong, name) || (Math.Abs(name.Length - wrong.Length) <= most && Steps(wrong, name) <= most);
    }

    private static string WithoutDigits(string name) => string.Concat(name.Where(letter => !char.IsAsciiDigit(letter)));

    /// <summary>All its letters are there in this order, and at least half as many as there are.</summary>
    private static bool IsShortFor(string wrong, string name)
    {
        var found = 0;
        foreach (var letter in name)
            found += found < wrong.Length && wrong[found] == letter ? 1 : 0;
        return found == wrong.Length && found > 1 && 2 * found >= name.Length;
    }

    /// <summary>How many letters have to be added, removed or changed.</summary>
    private static int Steps(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0]++;
            for (var j = 1; j <= b.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
