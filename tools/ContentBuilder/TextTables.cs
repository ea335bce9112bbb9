using System.Text;
using System.Text.RegularExpressions;

namespace Skirmish.ContentBuilder;

/// <summary>
/// The texts by language and key. <c>texts/English.txt</c> is a table of them, <c>texts/English/usage.txt</c> a single long text. English
/// is the fallback for everything that another language does not translate.
/// </summary>
public sealed partial class TextTables(References references)
{
    // "Tea_Cnt = 2" declares the keys Tea_0 and Tea_1, which the code composes at runtime.
    private const string CountSuffix = "_Cnt";

    private readonly SortedDictionary<string, Dictionary<string, string>> _languages = new(StringComparer.Ordinal);
    private readonly Dictionary<(string Language, string Key), (SourceFile File, int Line)> _firstLines = [];

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Placeholder { get; }

    public IEnumerable<string> Languages => _languages.Keys;

    /// <summary>The key of an English text that is written directly in a table, for translations.</summary>
    public static string KeyOf(string english) => $"\"{english.Replace("\n", @"\n")}\"";

    public string? Find(string language, string key) => _languages[language].GetValueOrDefault(key);

    /// <summary>Returns the packed files. Every language has the same files as English.</summary>
    public IEnumerable<PackedFile> Read(IEnumerable<SourceFile> texts)
    {
        var files = texts.ToDictionary(file => file.Key);
        var names = files.Keys.Where(key => LanguageOf(key) == Localization.DefaultLanguage)
            .Select(key => key[Localization.DefaultLanguage.Length..]).ToList();
        foreach (var language in files.Keys.Select(LanguageOf).Distinct())
        {
            _languages[language] = [];
            foreach (var name in names)
            {
                var english = files[Localization.DefaultLanguage + name];
                var source = files.GetValueOrDefault(language + name, english);
                yield return name.StartsWith('/')
                    ? new(language, Shared: false, $"txtres{name}.bin", Encoding.UTF8.GetBytes(source.ReadText()))
                    : new(language, Shared: true, $"Localization/{language}{name}.txt", ReadTable(_languages[language], english, source));
            }
        }
        foreach (var file in files.Values.Where(file => !names.Contains(file.Key[LanguageOf(file.Key).Length..])))
            references.Problems.Add(file.Name, 1, "there is no English file with the corresponding name");
    }

    private byte[] ReadTable(Dictionary<string, string> texts, SourceFile english, SourceFile source)
    {
        var englishTexts = new Dictionary<string, string>();
        new ByteReader(Encoding.UTF8.GetBytes(english.ReadText())).ReadDictionary(englishTexts);
        foreach (var key in englishTexts.Keys)
            references.DefineText(key);
        foreach (var (i, line) in File.ReadLines(source.FullPath).Index())
        {
            if (line.StartsWith('"') && line.Contains('='))
                references.RequireText(source, i + 1, line.Split('=')[0].Trim());
            else if (FindProblem(line, english, englishTexts) is { } problem)
                references.Problems.Add(source.Name, i + 1, problem);
            CheckDuplicate(source, i + 1, line);
        }

        // Later entries replace earlier ones, so the translation comes last.
        var bytes = Encoding.UTF8.GetBytes(source == english ? source.ReadText() : $"{english.ReadText()}\n{source.ReadText()}");
        new ByteReader(bytes).ReadDictionary(texts);
        foreach (var key in englishTexts.Keys.Where(key => key.EndsWith(CountSuffix, StringComparison.Ordinal)))
        {
            for (var i = 0; int.TryParse(texts[key], out var count) && i < count; i++)
                references.RequireText(english, LineOf(english, key), $"{key[..^CountSuffix.Length]}_{i}");
        }
        return bytes;
    }

    // Keys must be unique within a language, because the game merges all files.
    private void CheckDuplicate(SourceFile file, int number, string line)
    {
        if (line.StartsWith("//", StringComparison.Ordinal) || !line.Contains('='))
            return;
        var text = (LanguageOf(file.Key), Key: line.Split('=')[0].Trim());
        _firstLines.TryAdd(text, (file, number));

        // If a language has no translation of a file, the English one is read a second time.
        if (_firstLines[text] is var first && first != (file, number))
            references.Problems.Add(file.Name, number, $"the text {text.Key} already exists in line {first.Line} of {first.File.Key}.txt");
    }

    private static int LineOf(SourceFile file, string key) =>
        File.ReadLines(file.FullPath).TakeWhile(line => !line.StartsWith(key, StringComparison.Ordinal)).Count() + 1;

    private static string? FindProblem(string line, SourceFile english, Dictionary<string, string> englishTexts)
    {
        if (line.StartsWith("//", StringComparison.Ordinal) || line.Trim() == "")
            return null;
        if (!line.Contains('='))
            return "expected 'key = text'";

        var key = line.Split('=')[0].Trim();
        if (!englishTexts.TryGetValue(key, out var text))
            return $"{english.Key}.txt has no {key}{Spelling.Hint(key, englishTexts.Keys)}";
        return Placeholder.Matches(line).FirstOrDefault(match => !text.Contains(match.Value)) is { } unknown
            ? $"the English text has no {unknown.Value}" : null;
    }

    private static string LanguageOf(string key) => key.Split('_', '/')[0];
}
