using System.Text;
using System.Text.RegularExpressions;

namespace Skirmish.Content;

// What players write, before it is sent or shown.
public static partial class Util
{
    private const char Mask = '*';

    /// <summary>The player's own invitation code. It is for friends, not for everybody.</summary>
    public static string OwnCode { get; set; } = "";

    [GeneratedRegex(@"[\u2600-\u2B55]|\p{Cs}")]
    private static partial Regex Emoji { get; }

    public static string RemoveEmoji(string oldStr) => Emoji.Replace(oldStr, "");

    /// <summary>What the player has written, as others may read it.</summary>
    public static string ForOthers(string text) => ReplaceKeyword(RemoveEmoji(ReplaceBadWord(text, Mask)), OwnCode).Trim();

    /// <summary>Without control characters and spaces, wide ones included.</summary>
    public static string RemoveInvisableChar(string oldStr) =>
        string.Concat(oldStr.Where(c => c is > ' ' and not '\x7f' and not '\u3000'));

    /// <summary>As much of the text as fits: Chinese and other wide characters take the room of two.</summary>
    public static string CutToWidth(string text, uint width)
    {
        var used = 0;
        var end = 0;
        while (end < text.Length && (used += text[end] > 127 ? 2 : 1) <= width)
            end++;
        return text[..end];
    }

    public static bool IsDigital(string str) => str.All(char.IsAsciiDigit);

    /// <summary>
    /// Masks every appearance of the keyword, also one that is spread by signs between its letters, or that the text's end
    /// cuts off when more than half of it, and more than 5 characters, were there.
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

    /// <summary>How many characters the keyword that begins here takes up; 0 when none does.</summary>
    private static int KeywordLength(string text, int begin, string keyword)
    {
        var matched = 0;
        var at = begin;
        for (; at < text.Length && matched < keyword.Length; at++)
        {
            if (text[at] == keyword[matched])
                matched++;
            else if (matched == 0 || char.IsAsciiLetterOrDigit(text[at]))
                return 0;
        }
        return matched == keyword.Length || matched > Math.Max(keyword.Length / 2, 5) ? at - begin : 0;
    }
}
