using System.Text.RegularExpressions;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Finds content and code that players can never reach. Reachable is everything that tables, settings, screens and code refer to, directly
/// or through records and templates. A comment "Unreachable: reason" in a file marks it as intentionally unreachable, with everything that
/// only it refers to.
/// </summary>
public sealed partial class Unreachable
{
    private const string ComponentPrefix = "Component ";

    private readonly List<(string Name, SourceFile? File)> _definitions;
    private readonly ILookup<SourceFile, string> _references;
    private readonly ILookup<string, SourceFile> _filesByName;
    private readonly CodeNames _code;
    private readonly HashSet<SourceFile> _reachedFiles = [];
    private readonly HashSet<string> _reachedNames = [];

    public Unreachable(References references, string code)
    {
        _code = new CodeNames(code);
        _definitions =
        [
            .. references.Definitions,
            .. _code.TemplateComponents.Select(type => (ComponentPrefix + type, _code.FileOf(type))),
        ];
        _filesByName = references.Definitions.Where(item => item.File is not null).ToLookup(item => item.Name, item => item.File!);
        var names = _definitions.Select(item => item.Name).ToHashSet();
        var inTemplates = from file in _filesByName.SelectMany(files => files).Distinct()
            where file.FullPath.EndsWith(".xml", StringComparison.Ordinal)
            from word in CodeNames.WordsOf([file])
            from name in (string[])[ComponentPrefix + word, $"text {word}"]
            where names.Contains(name)
            select (File: file, Line: 0, Name: name);
        _references = references.Requirements.Concat(inTemplates).ToLookup(reference => reference.File, reference => reference.Name);
    }

    [GeneratedRegex(@"\bUnreachable: (.*?)\s*(?:-->)?\s*$", RegexOptions.Multiline)]
    private static partial Regex Reason { get; }

    /// <summary>Returns the unreachable names, grouped by their reasons. The reason is empty if none is given.</summary>
    /// <param name="scenes">The folders of the showcase scenes. Being shown there counts as a reason.</param>
    public ILookup<string, string> Find(params IEnumerable<string> scenes)
    {
        Visit(_references.Select(group => group.Key).Concat(_filesByName.SelectMany(files => files)).Where(IsReachable), _ => { });
        var unreachable = _definitions.Where(item => IsRelevant(item.Name) && !IsReachable(item)).ToList();

        var reasons = new Dictionary<string, string>();
        foreach (var (name, definedIn) in unreachable)
        {
            if ((definedIn ?? _code.FileOf(LastWord(name))) is { } file && Reason.Match(file.ReadText()) is { Success: true } reason)
            {
                reasons.TryAdd(name, reason.Groups[1].Value);
                Visit([file], found => reasons.TryAdd(found, reason.Groups[1].Value));
            }
        }
        var wordsInScenes = CodeNames.WordsOf(scenes.SelectMany(folder => SourceFile.All(folder, "*.cs"))
            .Concat(SourceFile.All("content/templates/Scenes", "*.xml")));
        return unreachable.Select(item => item.Name).Distinct().Order(StringComparer.Ordinal)
            .ToLookup(name => reasons.GetValueOrDefault(name)
                ?? (wordsInScenes.Contains(name.Split(' ', '/')[^1]) ? "only shown in scenes" : ""));
    }

    /// <summary>Visits everything that the files refer to, recursively. Calls <paramref name="onReached"/> once for each name.</summary>
    private void Visit(IEnumerable<SourceFile> files, Action<string> onReached)
    {
        var pending = new Stack<SourceFile>(files);
        while (pending.TryPop(out var file))
        {
            if (!_reachedFiles.Add(file))
                continue;

            foreach (var name in _references[file].Where(_reachedNames.Add))
            {
                onReached(name);
                foreach (var definingFile in _filesByName[name])
                    pending.Push(definingFile);
            }
        }
    }

    // Objects of the world, showcase scenes and numbered records are only reachable through a reference. All other files always are.
    private bool IsReachable(SourceFile file) => file.Key.Split('/') switch
    {
        _ when file.FullPath.EndsWith(".cs", StringComparison.Ordinal) => true,
        ["AbRes" or "Scenes", ..] => _code.Uses(file.Key),
        var parts => !uint.TryParse(parts[^1], out _),
    };

    private bool IsReachable((string Name, SourceFile? File) item) =>
        _reachedNames.Contains(item.Name) || (item.File is { } file && _reachedFiles.Contains(file)) || item.Name.Split(' ') switch
        {
            [var asset] => _code.Uses(asset),
            ["text", var key] => _code.Uses(key),
            var words => _code.Creates(words[^1]),
        };

    // Ignore nodes, which only tutorials refer to, and pictures of the user interface, whose keys are composed at runtime.
    private static bool IsRelevant(string name) =>
        !name.StartsWith("node ", StringComparison.Ordinal) && (name.Contains(' ') || name.StartsWith("AbRes/", StringComparison.Ordinal));

    private static string LastWord(string name) => name[(name.LastIndexOf(' ') + 1)..];
}
