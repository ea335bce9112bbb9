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
        Of(Needs, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Needs),
            place => place == "Number" ? field.EnumType.FindValueByName(number)?.Number.ToString() : number);

    public static IEnumerable<string> DefinitionsOf(FieldDescriptor field, string number) =>
        Of(Defines, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Defines), _ => number);

    /// <summary>The references of the item in a row, whose type is this enumeration value.</summary>
    public static IEnumerable<string> RequirementsOf(EnumValueDescriptor kind, AuthoredValue row)
    {
        var numbers = row.Find("Para")?.Items ?? [];
        return Of(Needs, kind, () => kind.GetOptions()?.GetExtension(Msg.CommonExtensions.Item), place => place switch
        {
            "" => (numbers.FirstOrDefault() ?? row.Find("ItemId") ?? row.Find("Id"))?.Text,
            "Para1" => numbers.ElementAtOrDefault(1)?.Text,
            _ => row.Find(place)?.Text,
        });
    }

    /// <summary>The names of all fields with an option such as "required" or "key".</summary>
    public static IEnumerable<string> FieldsWith(MessageDescriptor type, Extension<FieldOptions, bool> option) =>
        type.Fields.InDeclarationOrder().Where(field => field.GetOptions()?.GetExtension(option) == true).Select(field => field.Name);

    // Cached, because reading an option is slow.
    private static IEnumerable<string> Of(
        Dictionary<IDescriptor, string[]> cache, IDescriptor owner, Func<IEnumerable<string>?> read, Func<string, string?> find)
    {
        if (!cache.TryGetValue(owner, out var patterns))
            cache[owner] = patterns = [.. (read() ?? []).SelectMany(Alternatives)];
        return patterns.Where(pattern => Placeholder.Matches(pattern).All(place => find(place.Groups[1].Value) is not (null or "" or "0")))
            .Select(pattern => Placeholder.Replace(pattern, place => find(place.Groups[1].Value)!));
    }

    /// <summary>Expands "{a,b}c" to "ac" and "bc".</summary>
    private static IEnumerable<string> Alternatives(string pattern)
    {
        var (open, close) = (pattern.IndexOf('{'), pattern.IndexOf('}'));
        return open < 0 ? [pattern]
            : pattern[(open + 1)..close].Split(',').SelectMany(word => Alternatives(pattern[..open] + word + pattern[(close + 1)..]));
    }
}
