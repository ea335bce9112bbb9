using System.Text.RegularExpressions;

namespace Skirmish.Screens;

/// <summary>Highlights parts of descriptions. The language's texts define the keywords and colors.</summary>
public static partial class UIUtil
{
    public static string NumSetColor(string txt, string col = "2AFF00") => Number().Replace(txt, Colored(col));

    /// <summary>Colors numbers and keywords, and formats the comment at the end.</summary>
    public static string RoleDescSetColor(string txt)
    {
        if (Texts.Get("Role_DescNumColor") is { Length: > 0 } color)
            txt = NumSetColor(txt, color);
        for (var i = 1; FindWord(i) is var (word, wordColor); i++)
            txt = Regex.Replace(txt, word, Colored(wordColor));
        return SetCommentApart(txt);
    }

    private static (string Word, string Color)? FindWord(int i)
    {
        var word = Texts.Get($"Role_DescKeyWordName_{i}");
        var color = Texts.Get($"Role_DescKeyWordColor_{i}");
        return word == "" || color == "" ? null : (word, color);
    }

    private static string SetCommentApart(string txt)
    {
        var key = Texts.Get("Role_DescCommentKey");
        var index = key == "" ? -1 : txt.LastIndexOf(key, StringComparison.Ordinal);
        if (index < 0)
            return txt;
        var (name, color) = (Texts.Get("Role_DescCommentName"), Texts.Get("Role_DescCommentColor"));
        return $"{txt[..index]}<i><color=#{color}>{name}{txt[(index + key.Length)..]}</color></i>";
    }

    private static string Colored(string color) => $"<color=#{color}>$0</color>";

    [GeneratedRegex(@"[\+-]?\d+(\.\d+)?\%?")]
    private static partial Regex Number();
}
