using System.Globalization;
using System.Text;

namespace Skirmish.Home;

/// <summary>What people write. Everybody else gets it as it is and shows it as plain text.</summary>
internal static class Words
{
    // Cyrillic, Greek, and whatever is but a stroke or a ring, small or large; and what they look like.
    private const string Foreign = "авекмнорстухѕіјԁԛԝαβεικνορτυχi1|ı0";
    private const string Latin = "abekmhopctyxsljdqwabelkvoptuxllllo";

    // Counted as letters, or as parts of some, but empty.
    private const string Blanks = "\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0";

    /// <exception cref="Refusal">It is too long, or nobody may say it.</exception>
    public static string Check(string text, uint longest)
    {
        var words = string.Concat(text.Select(sign => char.IsControl(sign) ? ' ' : sign)).Trim();
        if (words.Length > longest)
            throw new Refusal(Msg.RESULT.LvlnameToolong);
        return Util.IsExistBadWords(words) ? throw new Refusal(Msg.RESULT.Dirtyword) : words;
    }

    /// <summary>Somebody could read it aloud.</summary>
    public static bool HasLetter(string name) => name.Any(sign => char.IsLetter(sign) && !Blanks.Contains(sign));

    /// <summary>Nobody could tell these names from each other.</summary>
    public static bool LookAlike(string name, string other) => Look(name) == Look(other);

    // Without spaces and signs that nobody sees, small, and with the Latin letter for each that looks like it.
    private static string Look(string name) => string.Concat(
        from sign in name.Normalize(NormalizationForm.FormKC).ToLowerInvariant()
        where !char.IsWhiteSpace(sign) && !Blanks.Contains(sign) && sign is < '\uFE00' or > '\uFE0F'
            && char.GetUnicodeCategory(sign) != UnicodeCategory.Format
        select Foreign.IndexOf(sign) is >= 0 and var at ? Latin[at] : sign);
}
