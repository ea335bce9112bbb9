using System.Text.RegularExpressions;

namespace Skirmish.ContentBuilder;

/// <summary>Finds the names that occur in the code: classes, and keys of content, including keys that are composed at runtime.</summary>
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
        _created = [.. Find(Created), .. Find(AutoCreated)];
        foreach (var key in Find(ContentKey).Distinct())
        {
            // Composed keys are "Token_{kind}_Des", or concatenations with "Token_" or "_Des".
            var parts = Placeholder.Split($"{(key[0] == '_' ? "{}" : "")}{key}{(key[^1] == '_' ? "{}" : "")}");
            if (parts.Length == 1)
                _keys.Add(key);
            else if (parts.Sum(part => part.Count(char.IsLetter)) > 2)
                _patterns.Add(new($"^{string.Join(".+", parts.Select(Regex.Escape))}$"));
        }
        TemplateComponents = FindTemplateComponents();
    }

    /// <summary>Component classes that no other file of the code mentions, so that only a template can use them.</summary>
    public IReadOnlySet<string> TemplateComponents { get; }

    [GeneratedRegex(@"^[a-z ]*\bclass (?<name>\w+)(?:\(.*\))?(?:<\w+>)?(?: : (?<base>\w+))?", RegexOptions.Multiline)]
    private static partial Regex Class { get; }

    [GeneratedRegex(@"(?:AddCom\(typeof\(|\[typeof\(|State<\w+, )(\w+)")]
    private static partial Regex Created { get; }

    [GeneratedRegex(@"^\[(?:AddedFor|AutoCreateSingleton).*\s+[a-z ]*class (\w+)", RegexOptions.Multiline)]
    private static partial Regex AutoCreated { get; }

    // The closing quotation mark is not consumed, because it may open the next string inside an interpolation.
    [GeneratedRegex("""
        "((?:[\w/]|\{[^"}]*})+)(?=")
        """)]
    private static partial Regex ContentKey { get; }

    [GeneratedRegex(@"\{[^}]*}")]
    private static partial Regex Placeholder { get; }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word { get; }

    public static HashSet<string> WordsOf(IEnumerable<SourceFile> files) =>
        [.. files.SelectMany(file => Word.Matches(file.ReadText())).Select(word => word.Value)];

    /// <summary>True if the code creates objects of this type itself, without a record or template.</summary>
    public bool Creates(string type) => _created.Contains(type);

    /// <summary>True if the code uses this text or template.</summary>
    public bool Uses(string key) => _keys.Contains(key) || _patterns.Exists(pattern => pattern.IsMatch(key));

    public SourceFile? FileOf(string type) => _classes[type].FirstOrDefault().File;

    private HashSet<string> FindTemplateComponents()
    {
        var components = _classes.Select(type => type.Key).Where(type => IsComponent(type) && !Creates(type)).ToHashSet();
        foreach (var (file, text) in _code)
        {
            var named = Word.Matches(text).Select(word => word.Value).Where(components.Contains).ToHashSet();
            components.ExceptWith(named.Where(component => _classes[component].All(type => type.File != file)));
        }
        return components;
    }

    private bool IsComponent(string type) =>
        type == "Component" || _classes[type].Any(part => part.Base != "" && part.Base != type && IsComponent(part.Base));

    private IEnumerable<string> Find(Regex pattern) =>
        _code.Values.SelectMany(text => pattern.Matches(text)).Select(match => match.Groups[1].Value);
}
