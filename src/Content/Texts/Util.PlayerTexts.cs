using System.Text;
using System.Text.RegularExpressions;

namespace Skirmish.Content;

// Filters for texts that players write.
public static partial class Util
{
    private const char Mask = '*';

    /// <summary>The player's own invitation code, which must not appear in public texts.</summary>
    public static string OwnCode { get; set; } = "";

    [GeneratedRegex(@"[\u2600-\u2B55]|\p{Cs}")]
    private static partial Regex Emoji { get; }

    public static string RemoveEmoji(string oldStr) => Emoji.Replace(oldStr, "");

    /// <summary>Filters a text of the player before others can read it.</summary>
    public static string ForOthers(string text) => ReplaceKeyword(RemoveEmoji(ReplaceBadWord(text, Mask)), OwnCode).Trim();

    /// <summary>Removes control characters and spaces, including wide ones.</summary>
    public static string RemoveInvisableChar(string oldStr) =>
        string.Concat(oldStr.Where(c => c is > ' ' and not '\x7f' and not '\u3000'));

    /// <summary>Cuts the text to a maximum width. Characters other than ASCII count twice, because Chinese ones are wide.</summary>
    public static string CutToWidth(string text, uint width)
    {
        var usedWidth = 0;
        var end = 0;
        while (end < text.Length && (usedWidth += text[end] > 127 ? 2 : 1) <= width)
            end++;
        return text[..end];
    }

    public static bool IsDigital(string str) => str.All(char.IsAsciiDigit);

    /// <summary>
    /// Masks each occurrence of the keyword, even if there are other characters between its letters. At the end of the text, a part of
    /// the keyword is masked if it has more than half of its length, and more than 5 characters.
    /// </summary>
    public static string ReplaceKeyword(string oldStr, string keyword)
    {
        if (string.IsNullOrEmpty(keyword))
            return oldStr;

        var text = new StringBuilder(oldStr);
        for (var begin = 0; begin < text.Length;)
        {
            var length = KeywordLength(oldStr, begin, keyword);
            for (var i = 0; i < length; i++)
                text[begin + i] = Mask;
            begin += Math.Max(1, length);
        }
        return text.ToString();
    }

    /// <summary>Length of the keyword at this position, including the characters between its letters; 0 if it does not occur.</summary>
    private static int KeywordLength(string text, int begin, string keyword)
    {
        var matched = 0;
        var index = begin;
        for (; index < text.Length && matched < keyword.Length; index++)
        {
            if (text[index] == keyword[matched])
                matched++;
            else if (matched == 0 || char.IsAsciiLetterOrDigit(text[index]))
                return 0;
        }
        return matched == keyword.Length || matched > Math.Max(keyword.Length / 2, 5) ? index - begin : 0;
    }
}
