using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.ContentBuilder;

/// <summary>What the schema says of the numbers in its tables: the options at the top of <c>common.proto</c>.</summary>
public static class SchemaMarks
{
    private static readonly Dictionary<IDescriptor, string[]> Needs = [], Makes = [];

    public static IEnumerable<string> NeedsOf(FieldDescriptor field, string number) =>
        Of(Needs, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Needs), number);

    public static IEnumerable<string> MadeBy(FieldDescriptor field, string number) =>
        Of(Makes, field, () => field.GetOptions()?.GetExtension(Msg.CommonExtensions.Makes), number);

    /// <summary>What there is to the item with a number, if the enumeration's value is a kind of item.</summary>
    public static IEnumerable<string> NeedsOf(EnumValueDescriptor kind, string item) =>
        Of(Needs, kind, () => kind.GetOptions()?.GetExtension(Msg.CommonExtensions.Item), item);

    // An option is read from a copy each time.
    private static IEnumerable<string> Of(
        Dictionary<IDescriptor, string[]> known, IDescriptor owner, Func<IEnumerable<string>?> read, string number)
    {
        if (!known.TryGetValue(owner, out var marks))
            known[owner] = marks = [.. (read() ?? []).SelectMany(Alternatives)];
        return number is "" or "0" ? [] : marks.Select(mark => mark.Replace("*", number));
    }

    /// <summary>"{a,b}c" is ac and bc.</summary>
    private static IEnumerable<string> Alternatives(string mark)
    {
        var (open, close) = (mark.IndexOf('{'), mark.IndexOf('}'));
        return open < 0 ? [mark]
            : mark[(open + 1)..close].Split(',').SelectMany(word => Alternatives(mark[..open] + word + mark[(close + 1)..]));
    }
}
