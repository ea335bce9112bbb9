using System.Reflection;
using System.Text.RegularExpressions;
using Google.Protobuf.Reflection;
using Skirmish.Battle;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Finds references between code and content: text keys in templates and code, and the titles, progress events and game modes that the code
/// supports.
/// </summary>
public static partial class CodeReferences
{
    [GeneratedRegex("""="@([^@"][^"]*)""")]
    private static partial Regex TextInTemplate { get; }

    [GeneratedRegex("""(?:Texts\.Get|GetText|ShowLocalized)\("([^"]+)""")]
    private static partial Regex TextInCode { get; }

    [GeneratedRegex(@"Msg\.CONDTYPE\.(?!Null\b)(\w+)")]
    private static partial Regex ProgressEvent { get; }

    [GeneratedRegex(@"\[GameMode\(GameMode\.(\w+)\)\]")]
    private static partial Regex Mode { get; }

    public static void CollectFromTemplate(SourceFile file, References references) => CollectTexts(file, TextInTemplate, references);

    /// <param name="folder">The folder of the code. If it is null, all progress events and score panels are assumed to exist.</param>
    public static void Collect(string? folder, References references)
    {
        for (var title = 1u; title < 100; title++)
        {
            if (TitleStatistic.Find(title) is not null)
                references.Define($"title {title}");
        }
        for (var mode = GameMode.Null + 1; mode < GameMode.Max; mode++)
        {
            if (GameModeAttribute.Find<GameContext>(mode) is not null)
                references.Define($"GameContext of mode {(int)mode}");
            if (folder is null)
                references.Define($"score panel of mode {(int)mode}");
        }
        foreach (var progressEvent in folder is null ? Enum.GetNames<Msg.CONDTYPE>() : [])
            references.Define($"progress event {NameInSchema(progressEvent)}");
        foreach (var file in folder is null ? [] : SourceFile.All(folder, "*.cs"))
            CollectFromCode(file, references);
    }

    private static void CollectFromCode(SourceFile file, References references)
    {
        CollectTexts(file, TextInCode, references);
        var text = file.ReadText();
        if (text.Contains("[ModeUI]"))
        {
            foreach (Match match in Mode.Matches(text))
                references.Define($"score panel of mode {(int)Enum.Parse<GameMode>(match.Groups[1].Value)}");
        }

        // The client only displays progress events. The server and the battle count them.
        if (file.Key.StartsWith("Client/", StringComparison.Ordinal))
            return;

        foreach (Match match in ProgressEvent.Matches(text))
            references.Define($"progress event {NameInSchema(match.Groups[1].Value)}");
    }

    private static string? NameInSchema(string progressEvent) =>
        typeof(Msg.CONDTYPE).GetField(progressEvent)?.GetCustomAttribute<OriginalNameAttribute>()?.Name;

    private static void CollectTexts(SourceFile file, Regex pattern, References references)
    {
        var line = 0;
        foreach (var text in File.ReadLines(file.FullPath))
        {
            line++;
            foreach (Match match in pattern.Matches(text))
                references.RequireText(file, line, match.Groups[1].Value);
        }
    }
}
