using System.Text;
using System.Text.RegularExpressions;

namespace Skirmish.Content;

// Forbidden words, one a line in the file, by their first character. Their letter case counts.
public static partial class Util
{
    private static readonly Lazy<ILookup<char, string>> BadWords = new(() =>
        ResUtility.ReadAssetText("txtres/badword.bin").Split('\n', '\r').Where(word => word != "").ToLookup(word => word[0]));

    [GeneratedRegex(@"\s")]
    private static partial Regex WhiteSpace { get; }

    public static bool IsExistBadWords(string? checkData) => !string.IsNullOrEmpty(checkData) && GetFirstBadWord(checkData) != "";

    /// <summary>Empty when there is none.</summary>
    public static string GetFirstBadWord(string checkData)
    {
        for (var i = 0; i < checkData.Length; i++)
        {
            if (BadWordAt(checkData, i) is { } word)
                return word;
        }
        return "";
    }

    /// <summary>
    /// Covers the letters of forbidden words. A text that hides one with spaces between the letters comes back without any.
    /// </summary>
    public static string ReplaceBadWord(string oldStr, char repChr)
    {
        var stripped = WhiteSpace.Replace(oldStr, "");
        return EditBadWords(IsExistBadWords(stripped) ? stripped : oldStr, word => new string(repChr, word.Length));
    }

    public static string RemoveBadWord(string oldStr) => EditBadWords(oldStr, _ => "");

    private static string EditBadWords(string text, Func<string, string> replace)
    {
        var edited = new StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            if (BadWordAt(text, i) is { } word)
            {
                edited.Append(replace(word));
                i += word.Length - 1;
            }
            else
            {
                edited.Append(text[i]);
            }
        }
        return edited.ToString();
    }

    /// <summary>The longest forbidden word that begins here.</summary>
    private static string? BadWordAt(string text, int index) =>
        BadWords.Value[text[index]].Where(word => string.CompareOrdinal(text, index, word, 0, word.Length) == 0)
            .MaxBy(word => word.Length);
}
