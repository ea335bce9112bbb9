using System.Collections;
using System.Globalization;
using System.Text.Json;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Skirmish.Battle;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Makes table messages of what authors write: fields and enumeration values by the schema's names, <c>"@Key"</c> for a text of
/// the language that the table is made for, <c>"@@"</c> for a plain @.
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
            Report(value, $"a {message.Descriptor.Name} is written in braces");

        foreach (var (name, member) in value.Members)
        {
            if (message.Descriptor.FindFieldByName(name) is { } field)
                ReadField(message, field, member);
            else
                Report(member, $"{message.Descriptor.Name} has no member '{name}'");
        }
        if (TableIds.ItemOf(message) is { } item)
            references.NoteId(file, value.Line, item.Owner, item.Id);
        foreach (var id in TableIds.RecordsOf(message))
            references.NoteId(file, value.Line, nameof(EntityRes), id);
        foreach (var key in TableIds.TextsOf(message))
            references.NoteText(file, value.Line, key);
    }

    private void ReadField(IMessage message, FieldDescriptor field, AuthoredValue value)
    {
        if (TableIds.OwnerOf(field) is { } owner)
        {
            foreach (var id in value.Each)
                references.NoteId(file, id.Line, owner, id.Text);
        }
        if (!field.IsRepeated)
        {
            if (ReadValue(value, field) is { } read)
                field.Accessor.SetValue(message, read);
            return;
        }

        if (value.Kind != JsonTokenType.StartArray)
            Report(value, $"{field.Name} is a list");
        var list = (IList)field.Accessor.GetValue(message);
        foreach (var item in value.Items)
        {
            if (ReadValue(item, field) is { } read)
                list.Add(read);
        }
    }

    private object? ReadValue(AuthoredValue value, FieldDescriptor field)
    {
        object? read = (field.FieldType, value.Kind) switch
        {
            (FieldType.Message, _) => Read(value, field.MessageType),
            (FieldType.String, JsonTokenType.String) => ReadText(value),
            (FieldType.Bool, JsonTokenType.True or JsonTokenType.False) => value.Kind == JsonTokenType.True,
            (FieldType.Enum, JsonTokenType.String) => field.EnumType.FindValueByName(value.Text)?.Number,
            (FieldType.Enum, JsonTokenType.Number) when int.TryParse(value.Text, out var number) => number,
            (FieldType.Int32, JsonTokenType.Number) when int.TryParse(value.Text, out var number) => number,
            (FieldType.UInt32, JsonTokenType.Number) when uint.TryParse(value.Text, out var number) => number,
            (FieldType.Int64, JsonTokenType.Number) when long.TryParse(value.Text, out var number) => number,
            (FieldType.UInt64, JsonTokenType.Number) when ulong.TryParse(value.Text, out var number) => number,
            (FieldType.Double, JsonTokenType.Number) => double.Parse(value.Text, CultureInfo.InvariantCulture),
            (FieldType.Float, JsonTokenType.Number) => float.Parse(value.Text, CultureInfo.InvariantCulture),
            _ => null,
        };
        var type = field.FieldType == FieldType.Enum ? field.EnumType.Name : field.FieldType.ToString();
        if (read is null)
            Report(value, $"'{value.Text}' does not fit {field.Name}, a {type}");
        return read;
    }

    private string ReadText(AuthoredValue value)
    {
        if (!value.Text.StartsWith('@'))
            return value.Text;

        var key = value.Text[1..];
        if (key.StartsWith('@'))
            return key;
        if (texts.Find(language, key) is { } text)
            return text;

        Report(value, $"there is no {language} text '{key}'");
        return "";
    }

    private void Report(AuthoredValue value, string text) => problems.Add(file.Name, value.Line, text);
}
