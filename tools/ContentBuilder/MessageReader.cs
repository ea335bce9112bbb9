using System.Collections;
using System.Globalization;
using System.Text.Json;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Converts the JSON of a table to its protobuf message. Fields and enumeration values have the names of the schema. A text is either
/// English or <c>"@Key"</c>, which is replaced by the text in the table's language; <c>"@@"</c> stands for a plain @.
/// </summary>
public sealed class MessageReader(SourceFile file, Problems problems, References references, TextTables texts, string language)
{
    public IMessage Read(AuthoredValue value, MessageDescriptor type)
    {
        var message = type.Parser.ParseFrom(ByteString.Empty);
        Fill(message, value);
        return message;
    }

    private void Fill(IMessage message, AuthoredValue value)
    {
        if (value.Kind != JsonTokenType.StartObject)
            Report(value, $"a {message.Descriptor.Name} must be an object in braces");

        foreach (var (name, member) in value.Members)
        {
            if (message.Descriptor.FindFieldByName(name) is { } field)
            {
                CollectReferences(value, field, member);
                ReadField(message, field, member);
            }
            else
            {
                var names = message.Descriptor.Fields.InDeclarationOrder().Select(field => field.Name);
                Report(member, $"{message.Descriptor.Name} has no member '{name}'{Spelling.Hint(name, names)}");
            }
        }
        foreach (var name in SchemaOptions.FieldsWith(message.Descriptor, Msg.CommonExtensions.Required))
        {
            if (value.Find(name)?.ItemsOrSelf.Any() != true)
                Report(value, $"a {message.Descriptor.Name} needs a {name}");
        }
    }

    /// <summary>
    /// Collects the references of a field, as declared in the schema. If the field is the type of an item, the item's id is in another
    /// field of the row.
    /// </summary>
    private void CollectReferences(AuthoredValue row, FieldDescriptor field, AuthoredValue value)
    {
        var itemReferences = field.FieldType == FieldType.Enum && field.EnumType.FindValueByName(value.Text) is { } kind
            ? SchemaOptions.RequirementsOf(kind, row).ToList() : [];
        foreach (var name in itemReferences)
            references.Require(file, value.Line, name);

        var numbers = from item in itemReferences.Count == 0 ? value.ItemsOrSelf : []
            from number in item.Text.Split(',', StringSplitOptions.TrimEntries)
            select (item.Line, number);
        foreach (var (line, number) in numbers)
        {
            foreach (var name in SchemaOptions.RequirementsOf(field, number))
                references.Require(file, line, name);
            foreach (var name in SchemaOptions.DefinitionsOf(field, number))
                references.Define(name, file);
        }
    }

    private void ReadField(IMessage message, FieldDescriptor field, AuthoredValue value)
    {
        if (!field.IsRepeated)
        {
            if (ReadValue(value, field) is { } result)
                field.Accessor.SetValue(message, result);
            return;
        }

        if (value.Kind != JsonTokenType.StartArray)
            Report(value, $"{field.Name} must be a list");
        var list = (IList)field.Accessor.GetValue(message);
        foreach (var item in value.Items)
        {
            if (ReadValue(item, field) is { } result)
                list.Add(result);
        }
    }

    private object? ReadValue(AuthoredValue value, FieldDescriptor field)
    {
        object? result = (field.FieldType, value.Kind) switch
        {
            (FieldType.Message, _) => Read(value, field.MessageType),
            (FieldType.String, JsonTokenType.String) => ReadText(value),
            (FieldType.Bool, JsonTokenType.True or JsonTokenType.False) => value.Kind == JsonTokenType.True,
            (FieldType.Enum, JsonTokenType.String) => field.EnumType.FindValueByName(value.Text)?.Number,
            (FieldType.Enum, JsonTokenType.Number) when int.TryParse(value.Text, out var number) => number,
            (FieldType.Int32, JsonTokenType.Number) when int.TryParse(value.Text, NumberStyles.None, null, out var number) => number,
            (FieldType.UInt32, JsonTokenType.Number) when uint.TryParse(value.Text, out var number) => number,
            (FieldType.Int64, JsonTokenType.Number) when long.TryParse(value.Text, out var number) => number,
            (FieldType.UInt64, JsonTokenType.Number) when ulong.TryParse(value.Text, out var number) => number,
            (FieldType.Double, JsonTokenType.Number) => double.Parse(value.Text, CultureInfo.InvariantCulture),
            (FieldType.Float, JsonTokenType.Number) => float.Parse(value.Text, CultureInfo.InvariantCulture),
            _ => null,
        };
        if (result is null)
            Report(value, $"'{value.Text}' is not valid for {field.Name}, which is a {DescribeType(field, value.Text)}");
        return result;
    }

    private static string DescribeType(FieldDescriptor field, string written) => field.FieldType == FieldType.Enum
        ? field.EnumType.Name + Spelling.Hint(written, field.EnumType.Values.Select(kind => kind.Name))
        : field.FieldType is FieldType.Int32 or FieldType.UInt32 ? "non-negative integer" : field.FieldType.ToString();

    private string ReadText(AuthoredValue value)
    {
        if (!value.Text.StartsWith('@'))
        {
            references.DefineText(TextTables.KeyOf(value.Text), file);
            return texts.Find(language, TextTables.KeyOf(value.Text)) ?? value.Text;
        }

        var key = value.Text[1..];
        if (key.StartsWith('@'))
            return key;
        if (texts.Find(language, key) is { } text)
            return text;

        Report(value, $"there is no text '{key}'");
        return "";
    }

    private void Report(AuthoredValue value, string text) => problems.Add(file.Name, value.Line, text);
}
