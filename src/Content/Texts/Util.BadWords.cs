using System.Text;
using System.Text.RegularExpressions;

namespace Skirmish.Content;

// Forbidden words by their first character. The file contains one word in each line. Case-sensitive.
public static partial class Util
{
    private static readonly Lazy<ILookup<char, string>> BadWords = new(() =>
        ResUtility.ReadAssetText("txtres/badword.bin").Split('\n', '\r').Where(word => word != "").ToLookup(word => word[0]));

    [GeneratedRegex(@"\s")]
    private static partial Regex WhiteSpace { get; }

    public static bool IsExistBadWords(string? checkData) => !string.IsNullOrEmpty(checkData) && GetFirstBadWord(checkData) != "";

    /// <summary>Returns an empty string if there is none.</summary>
    public static string GetFirstBadWord(string checkData)
    {
        for (var i = 0; i < checkData.Length; i++)
        {
            if (BadWordAt(checkData, i) is { } word)
                return word;
        }
        return "";
    }

    /// <summary>Masks forbidden words. If a word is hidden by spaces between its letters, all spaces are removed from the text.</summary>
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

    /// <summary>Returns the longest forbidden word at this position.</summary>
    private static string? BadWordAt(string text, int index) =>
        BadWords.Value[text[index]].Where(word => string.CompareOrdinal(text, index, word, 0, word.Length) == 0)
            .MaxBy(word => word.Length);
}
