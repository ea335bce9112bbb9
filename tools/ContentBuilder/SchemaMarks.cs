using System.Text.RegularExpressions;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Reads the options of fields in the schema, which declare references between tables. They are defined at the top of <c>common.proto</c>.
/// </summary>
public static partial class SchemaMarks
{
    private static readonly Dictionary<IDescriptor, string[]> Needs = [], Makes = [];

    [GeneratedRegex(@"\*((?:[A-Z][a-z]+)+\d?)?")]
    private static partial Regex Place { get; }

    public static IEnumerable<string> NeedsOf(FieldDescriptor field, string number) =>
        Of(Needs, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Needs),
            place => place == "Number" ? field.EnumType.FindValueByName(number)?.Number.ToString() : number);

    public static IEnumerable<string> MadeBy(FieldDescriptor field, string number) =>
        Of(Makes, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Makes), _ => number);

    /// <summary>The references of an item in a row, if the enumeration value is a kind of item.</summary>
    public static IEnumerable<string> NeedsOf(EnumValueDescriptor kind, AuthoredValue row)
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
    public static IEnumerable<string> Marked(MessageDescriptor type, Extension<FieldOptions, bool> mark) =>
        type.Fields.InDeclarationOrder().Where(field => field.GetOptions()?.GetExtension(mark) == true).Select(field => field.Name);

    // Cached, because reading an option is slow.
    private static IEnumerable<string> Of(
        Dictionary<IDescriptor, string[]> known, IDescriptor owner, Func<IEnumerable<string>?> read, Func<string, string?> find)
    {
        if (!known.TryGetValue(owner, out var marks))
            known[owner] = marks = [.. (read() ?? []).SelectMany(Alternatives)];
        return marks.Where(mark => Place.Matches(mark).All(place => find(place.Groups[1].Value) is not (null or "" or "0")))
            .Select(mark => Place.Replace(mark, place => find(place.Groups[1].Value)!));
    }

    /// <summary>Expands "{a,b}c" to "ac" and "bc".</summary>
    private static IEnumerable<string> Alternatives(string mark)
    {
        var (open, close) = (mark.IndexOf('{'), mark.IndexOf('}'));
        return open < 0 ? [mark]
            : mark[(open + 1)..close].Split(',').SelectMany(word => Alternatives(mark[..open] + word + mark[(close + 1)..]));
    }
}
