using System.Reflection;
using System.Text.RegularExpressions;
using Google.Protobuf.Reflection;
using Skirmish.Battle;

namespace Skirmish.ContentBuilder;

/// <summary>
/// The texts that templates and code ask for by a key that stands there in full, the titles and deeds that the code counts, and
/// the modes that it has rules and a score panel for.
/// </summary>
public static partial class CodeUses
{
    [GeneratedRegex("""="@([^@"][^"]*)""")]
    private static partial Regex TextInTemplate { get; }

    [GeneratedRegex("""(?:Texts\.Get|GetText|ShowLocalized)\("([^"]+)""")]
    private static partial Regex TextInCode { get; }

    [GeneratedRegex(@"Msg\.CONDTYPE\.(?!Null\b)(\w+)")]
    private static partial Regex Deed { get; }

    [GeneratedRegex(@"\[GameMode\(GameMode\.(\w+)\)\]")]
    private static partial Regex Mode { get; }

    public static void NoteTemplate(SourceFile file, References references) => NoteTexts(file, TextInTemplate, references);

    /// <param name="folder">Whoever does not look into the code believes that it has every panel and counts every deed.</param>
    public static void Note(string? folder, References references)
    {
        for (var title = 1u; title < 100; title++)
        {
            if (TitleStatistic.Find(title) is not null)
                references.Make($"title {title}");
        }
        for (var mode = GameMode.Null + 1; mode < GameMode.Max; mode++)
        {
            if (GameModeAttribute.Find<GameContext>(mode) is not null)
                references.Make($"GameContext of mode {(int)mode}");
            if (folder is null)
                references.Make($"score panel of mode {(int)mode}");
        }
        foreach (var deed in folder is null ? Enum.GetNames<Msg.CONDTYPE>() : [])
            references.Make($"deed {NameInSchema(deed)}");
        foreach (var file in folder is null ? [] : SourceFile.All(folder, "*.cs"))
            NoteCode(file, references);
    }

    private static void NoteCode(SourceFile file, References references)
    {
        NoteTexts(file, TextInCode, references);
        var text = file.ReadText();
        if (text.Contains("[ModeUI]"))
        {
            foreach (Match match in Mode.Matches(text))
                references.Make($"score panel of mode {(int)Enum.Parse<GameMode>(match.Groups[1].Value)}");
        }

        // What the client says of deeds does not count them.
        if (file.Key.StartsWith("Client/", StringComparison.Ordinal))
            return;

        foreach (Match match in Deed.Matches(text))
            references.Make($"deed {NameInSchema(match.Groups[1].Value)}");
    }

    private static string? NameInSchema(string deed) =>
        typeof(Msg.CONDTYPE).GetField(deed)?.GetCustomAttribute<OriginalNameAttribute>()?.Name;

    private static void NoteTexts(SourceFile file, Regex pattern, References references)
    {
        var line = 0;
        foreach (var text in File.ReadLines(file.FullPath))
        {
            line++;
            foreach (Match match in pattern.Matches(text))
                references.NeedText(file, line, match.Groups[1].Value);
        }
    }
}
