using System.Text.RegularExpressions;

namespace Skirmish.ContentBuilder;

/// <summary>What the code names: content by its key, also when it puts the key together, and classes.</summary>
public sealed partial class CodeNames
{
    private readonly Dictionary<SourceFile, string> _code;
    private readonly ILookup<string, (string Name, string Base, SourceFile File)> _classes;
    private readonly HashSet<string> _created;
    private readonly HashSet<string> _keys = [];
    private readonly List<Regex> _patterns = [];

    public CodeNames(string folder)
    {
        _code = SourceFile.All(folder, "*.cs").Where(file => !file.Key.Contains("/obj/") && !$"/{file.Key}".Contains("/Scenes/"))
            .ToDictionary(file => file, file => file.ReadText());
        _classes = (from file in _code
            from type in Class.Matches(file.Value)
            select (Name: type.Groups["name"].Value, Base: type.Groups["base"].Value, File: file.Key)).ToLookup(type => type.Name);
        _created = [.. Find(Created), .. Find(AddedByItself)];
        foreach (var key in Find(ContentKey).Distinct())
        {
            // "Token_{kind}_Des", or "Token_" and "_Des" with something added to them.
            var parts = Hole.Split($"{(key[0] == '_' ? "{}" : "")}{key}{(key[^1] == '_' ? "{}" : "")}");
            if (parts.Length == 1)
                _keys.Add(key);
            else if (parts.Sum(part => part.Count(char.IsLetter)) > 2)
                _patterns.Add(new($"^{string.Join(".+", parts.Select(Regex.Escape))}$"));
        }
        Parts = FindParts();
    }

    /// <summary>Components that no other code names: they wait for a template.</summary>
    public IReadOnlySet<string> Parts { get; }

    [GeneratedRegex(@"^[a-z ]*\bclass (?<name>\w+)(?:\(.*\))?(?:<\w+>)?(?: : (?<base>\w+))?", RegexOptions.Multiline)]
    private static partial Regex Class { get; }

    [GeneratedRegex(@"(?:AddCom\(typeof\(|\[typeof\(|State<\w+, )(\w+)")]
    private static partial Regex Created { get; }

    [GeneratedRegex(@"^\[(?:AddedFor|AutoCreateSingleton).*\s+[a-z ]*class (\w+)", RegexOptions.Multiline)]
    private static partial Regex AddedByItself { get; }

    // The last quotation mark may be the first one of a text within a text.
    [GeneratedRegex("""
        "((?:[\w/]|\{[^"}]*})+)(?=")
        """)]
    private static partial Regex ContentKey { get; }

    [GeneratedRegex(@"\{[^}]*}")]
    private static partial Regex Hole { get; }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word { get; }

    public static HashSet<string> WordsOf(IEnumerable<SourceFile> files) =>
        [.. files.SelectMany(file => Word.Matches(file.ReadText())).Select(word => word.Value)];

    /// <summary>Whether the code adds this kind or component without a record or template.</summary>
    public bool Creates(string type) => _created.Contains(type);

    /// <summary>Whether it asks for this text or template.</summary>
    public bool AsksFor(string key) => _keys.Contains(key) || _patterns.Exists(pattern => pattern.IsMatch(key));

    public SourceFile? FileOf(string type) => _classes[type].FirstOrDefault().File;

    private HashSet<string> FindParts()
    {
        var parts = _classes.Select(type => type.Key).Where(type => IsPart(type) && !Creates(type)).ToHashSet();
        foreach (var (file, text) in _code)
        {
            var named = Word.Matches(text).Select(word => word.Value).Where(parts.Contains).ToHashSet();
            parts.ExceptWith(named.Where(part => _classes[part].All(type => type.File != file)));
        }
        return parts;
    }

    private bool IsPart(string type) =>
        type == "Component" || _classes[type].Any(part => part.Base != "" && part.Base != type && IsPart(part.Base));

    private IEnumerable<string> Find(Regex pattern) =>
        _code.Values.SelectMany(text => pattern.Matches(text)).Select(match => match.Groups[1].Value);
}
