using System.Text.RegularExpressions;

namespace Skirmish.ContentBuilder;

/// <summary>Finds the texts that templates and code ask for by a key that stands there in full.</summary>
public static partial class TextUses
{
    [GeneratedRegex("""="@([^@"][^"]*)""")]
    private static partial Regex InTemplate { get; }

    [GeneratedRegex("""(?:Texts\.Get|GetText|ShowLocalized)\("([^"]+)""")]
    private static partial Regex InCode { get; }

    public static void Note(SourceFile file, References references)
    {
        var pattern = file.FullPath.EndsWith(".cs", StringComparison.Ordinal) ? InCode : InTemplate;
        var line = 0;
        foreach (var text in File.ReadLines(file.FullPath))
        {
            line++;
            foreach (Match match in pattern.Matches(text))
                references.NoteText(file, line, match.Groups[1].Value);
        }
    }
}
