using System.Text.RegularExpressions;

namespace Skirmish.ContentBuilder;

/// <summary>
/// What code and content offer and no player meets. Players meet what tables, settings, screens and code name, and what these
/// records and templates need in turn. A comment "Unmet: why" in a file says that this is as it should be, also for all that only
/// this file leads to.
/// </summary>
public sealed partial class Unmet
{
    private const string Part = "Component ";

    private readonly List<(string Name, SourceFile? Of)> _offers;
    private readonly ILookup<SourceFile, string> _needs;
    private readonly ILookup<string, SourceFile> _holders;
    private readonly CodeNames _code;
    private readonly HashSet<SourceFile> _files = [];
    private readonly HashSet<string> _names = [];

    public Unmet(References references, string code)
    {
        _code = new CodeNames(code);
        _offers =
        [
            .. references.Made,
            .. _code.Parts.Select(part => (Part + part, _code.FileOf(part))),
        ];
        _holders = references.Made.Where(thing => thing.Of is not null).ToLookup(thing => thing.Name, thing => thing.Of!);
        var names = _offers.Select(thing => thing.Name).ToHashSet();
        var inTemplates = from file in _holders.SelectMany(files => files).Distinct()
            where file.FullPath.EndsWith(".xml", StringComparison.Ordinal)
            from word in CodeNames.WordsOf([file])
            from name in (string[])[Part + word, $"text {word}"]
            where names.Contains(name)
            select (File: file, Line: 0, Name: name);
        _needs = references.Needed.Concat(inTemplates).ToLookup(need => need.File, need => need.Name);
    }

    [GeneratedRegex(@"\bUnmet: (.*?)\s*(?:-->)?\s*$", RegexOptions.Multiline)]
    private static partial Regex Reason { get; }

    /// <summary>All of it by its reason, which is empty when there is none.</summary>
    /// <param name="scenes">The folders of the showcase: to be seen there is a reason too.</param>
    public ILookup<string, string> Find(params IEnumerable<string> scenes)
    {
        Follow(_needs.Select(group => group.Key).Concat(_holders.SelectMany(files => files)).Where(IsMet), _ => { });
        var unmet = _offers.Where(thing => IsWorthIt(thing.Name) && !IsMet(thing)).ToList();

        var reasons = new Dictionary<string, string>();
        foreach (var (name, of) in unmet)
        {
            if ((of ?? _code.FileOf(LastWord(name))) is { } file && Reason.Match(file.ReadText()) is { Success: true } reason)
            {
                reasons.TryAdd(name, reason.Groups[1].Value);
                Follow([file], found => reasons.TryAdd(found, reason.Groups[1].Value));
            }
        }
        var shown = CodeNames.WordsOf(scenes.SelectMany(folder => SourceFile.All(folder, "*.cs")).Concat(SourceFile.All("content/templates/Scenes", "*.xml")))
            .ToHashSet();
        return unmet.Select(thing => thing.Name).Distinct().Order(StringComparer.Ordinal)
            .ToLookup(name => reasons.GetValueOrDefault(name) ?? (shown.Contains(name.Split(' ', '/')[^1]) ? "a scene shows them" : ""));
    }

    /// <summary>From the files to all that they need, and on from there. Tells of each name that is met for the first time.</summary>
    private void Follow(IEnumerable<SourceFile> from, Action<string> tell)
    {
        var next = new Stack<SourceFile>(from);
        while (next.TryPop(out var file))
        {
            if (!_files.Add(file))
                continue;

            foreach (var name in _needs[file].Where(_names.Add))
            {
                tell(name);
                foreach (var holder in _holders[name])
                    next.Push(holder);
            }
        }
    }

    // Of what lies in folders, the things of the world, the showcase and numbered records wait for somebody to name them.
    private bool IsMet(SourceFile file) => file.Key.Split('/') switch
    {
        _ when file.FullPath.EndsWith(".cs", StringComparison.Ordinal) => true,
        ["AbRes" or "Scenes", ..] => _code.AsksFor(file.Key),
        var parts => !uint.TryParse(parts[^1], out _),
    };

    private bool IsMet((string Name, SourceFile? Of) thing) =>
        _names.Contains(thing.Name) || (thing.Of is { } file && _files.Contains(file)) || thing.Name.Split(' ') switch
        {
            [var asset] => _code.AsksFor(asset),
            ["text", var key] => _code.AsksFor(key),
            var words => _code.Creates(words[^1]),
        };

    // Nodes serve the lessons, and pictures outside the world have names that the screens make up.
    private static bool IsWorthIt(string name) =>
        !name.StartsWith("node ", StringComparison.Ordinal) && (name.Contains(' ') || name.StartsWith("AbRes/", StringComparison.Ordinal));

    private static string LastWord(string name) => name[(name.LastIndexOf(' ') + 1)..];
}
