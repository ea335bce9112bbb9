using System.Text.RegularExpressions;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Reads the options of fields in the schema, which declare references between tables. They are defined at the top of <c>common.proto</c>.
/// </summary>
public static partial class SchemaOptions
{
    private static readonly Dictionary<IDescriptor, string[]> Needs = [], Defines = [];

    [GeneratedRegex(@"\*((?:[A-Z][a-z]+)+\d?)?")]
    private static partial Regex Placeholder { get; }

    public static IEnumerable<string> RequirementsOf(FieldDescriptor field, string number) =>
        ExpandPatterns(Needs, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Needs),
            placeholder => placeholder == "Number" ? field.EnumType.FindValueByName(number)?.Number.ToString() : number);

    public static IEnumerable<string> DefinitionsOf(FieldDescriptor field, string number) =>
        ExpandPatterns(Defines, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Defines), _ => number);

    /// <summary>The references of the item in a row, whose type is this enumeration value.</summary>
    public static IEnumerable<string> RequirementsOf(EnumValueDescriptor kind, AuthoredValue row)
    {
        var numbers = row.Find("Para")?.Items ?? [];
        return ExpandPatterns(Needs, kind, () => kind.GetOptions()?.GetExtension(Msg.CommonExtensions.Item), field => field switch
        {
            "" => (numbers.FirstOrDefault() ?? row.Find("ItemId") ?? row.Find("Id"))?.Text,
            "Para1" => numbers.ElementAtOrDefault(1)?.Text,
            _ => row.Find(field)?.Text,
        });
    }

    /// <summary>The names of all fields with an option such as "required" or "key".</summary>
    public static IEnumerable<string> FieldsWith(MessageDescriptor type, Extension<FieldOptions, bool> option) =>
        type.Fields.InDeclarationOrder().Where(field => field.GetOptions()?.GetExtension(option) == true).Select(field => field.Name);

    // Cached, because reading an option is slow.
    private static IEnumerable<string> ExpandPatterns(
        Dictionary<IDescriptor, string[]> cache, IDescriptor owner, Func<IEnumerable<string>?> read, Func<string, string?> getValue)
    {
        if (!cache.TryGetValue(owner, out var patterns))
            cache[owner] = patterns = [.. (read() ?? []).SelectMany(Alternatives)];
        return patterns
            .Where(pattern => Placeholder.Matches(pattern).All(match => getValue(match.Groups[1].Value) is not (null or "" or "0")))
            .Select(pattern => Placeholder.Replace(pattern, match => getValue(match.Groups[1].Value)!));
    }

    /// <summary>Expands "{a,b}c" to "ac" and "bc".</summary>
    private static IEnumerable<string> Alternatives(string pattern)
    {
        var (open, close) = (pattern.IndexOf('{'), pattern.IndexOf('}'));
        return open < 0 ? [pattern]
            : pattern[(open + 1)..close].Split(',')
                .SelectMany(alternative => Alternatives(pattern[..open] + alternative + pattern[(close + 1)..]));
    }
}
