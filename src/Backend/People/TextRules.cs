using System.Globalization;
using System.Text;

namespace Skirmish.Backend;

/// <summary>Checks the texts that players write. Clients show them as plain text, so nothing has to be escaped.</summary>
internal static class TextRules
{
    // Characters that look like a Latin letter, and the corresponding Latin letters in the same order.
    private const string Lookalikes = "авекмнорстухѕіјԁԛԝαβεικνορτυχi1|ı0";
    private const string LatinLetters = "abekmhopctyxsljdqwabelkvoptuxllllo";

    // Characters that count as letters, or as parts of letters, but are invisible.
    private const string InvisibleLetters = "\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0";

    /// <summary>Returns the text without control characters, and without spaces at its ends.</summary>
    /// <exception cref="RequestRejectedException">The text is too long, or has forbidden words.</exception>
    public static string Check(string text, uint maxLength)
    {
        var cleaned = string.Concat(text.Select(character => char.IsControl(character) ? ' ' : character)).Trim();
        if (cleaned.Length > maxLength)
            throw new RequestRejectedException(Msg.RESULT.LvlnameToolong);
        return Util.IsExistBadWords(cleaned) ? throw new RequestRejectedException(Msg.RESULT.Dirtyword) : cleaned;
    }

    /// <summary>False if the name has no visible letter.</summary>
    public static bool HasLetter(string name) => name.Any(character => char.IsLetter(character) && !InvisibleLetters.Contains(character));

    /// <summary>True if players could not tell the names apart.</summary>
    public static bool LookAlike(string name, string other) => ToComparable(name) == ToComparable(other);

    // Converts to lower case, removes spaces and invisible characters, and replaces characters that look like a Latin letter.
    private static string ToComparable(string name) => string.Concat(
        from character in name.Normalize(NormalizationForm.FormKC).ToLowerInvariant()
        where !char.IsWhiteSpace(character) && !InvisibleLetters.Contains(character) && character is < '\uFE00' or > '\uFE0F'
            && char.GetUnicodeCategory(character) != UnicodeCategory.Format
        select Lookalikes.IndexOf(character) is >= 0 and var index ? LatinLetters[index] : character);
}
