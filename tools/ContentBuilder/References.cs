using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>What records name outside themselves, looked up when everything was read.</summary>
public sealed class References(Problems problems)
{
    private readonly List<(SourceFile File, int Line, Type Record, string Id)> _records = [];
    private readonly List<(SourceFile File, int Line, string Key)> _texts = [];

    public void Note(SourceFile file, AuthoredValue value, FieldInfo field)
    {
        if (value.Kind == JsonTokenType.StartArray)
        {
            foreach (var item in value.Items)
                Note(file, item, field);
            return;
        }

        if (field.GetCustomAttribute<ResIdAttribute>() is { } id && value.Text is not ("" or "0"))
            _records.Add((file, value.Line, id.ResType, value.Text));
        if (field.GetCustomAttribute<TypeSelectorAttribute>() is { } selector && value.Text != ""
            && !TypeFactory.GetTypes(selector.TypeKey).Any(type => type.Name == value.Text))
            problems.Add(file.Name, value.Line, $"there is no {selector.TypeKey.Name} '{value.Text}'");
        if (value.Text != "")
            NoteTexts(file, value.Line, field, value.Text);
    }

    /// <summary>Texts that belong to a text or number of the record.</summary>
    public void NoteTexts(SourceFile file, int line, FieldInfo field, string value)
    {
        foreach (var text in field.GetCustomAttributes<TextKeyAttribute>())
        {
            if (field.FieldType != typeof(string))
                NoteText(file, line, string.Format(text.Prefix, value));
            else if (value.StartsWith(text.Prefix, StringComparison.Ordinal))
                NoteText(file, line, value);
            else
                problems.Add(file.Name, line, $"the key '{value}' does not begin with '{text.Prefix}'");
        }
    }

    public void NoteText(SourceFile file, int line, string key) => _texts.Add((file, line, key));

    public void Check(Func<Type, string, bool> hasRecord, TextTables texts)
    {
        foreach (var (file, line, record, id) in _records)
        {
            if (!hasRecord(record, id))
                problems.Add(file.Name, line, $"there is no {record.Name} {id}");
        }
        foreach (var (file, line, key) in _texts)
        {
            foreach (var language in texts.Languages.Where(language => texts.Find(language, key) is null))
                problems.Add(file.Name, line, $"there is no {language} text '{key}'");
        }
    }
}
