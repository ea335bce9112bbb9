using System.Reflection;

namespace Skirmish.ContentBuilder;

/// <summary>What records name outside themselves, looked up when everything was read.</summary>
public sealed class References(Problems problems)
{
    private readonly HashSet<(string Owner, string Id)> _known = [];
    private readonly List<(SourceFile File, int Line, string Owner, string Id)> _ids = [];
    private readonly List<(SourceFile File, int Line, string Key)> _texts = [];

    /// <param name="owner">The record's class or the row's table.</param>
    public void Add(string owner, string id) => _known.Add((owner, id));

    /// <summary>What a record's field names, going by the attributes on it.</summary>
    public void Note(SourceFile file, AuthoredValue written, FieldInfo field)
    {
        foreach (var value in written.Each.Where(value => value.Text != ""))
        {
            if (field.GetCustomAttribute<ResIdAttribute>() is { } id)
                NoteId(file, value, id.ResType.Name);
            if (field.GetCustomAttribute<TypeSelectorAttribute>() is { } selector
                && !TypeFactory.GetTypes(selector.TypeKey).Any(type => type.Name == value.Text))
                problems.Add(file.Name, value.Line, $"there is no {selector.TypeKey.Name} '{value.Text}'");
            NoteTexts(file, value.Line, field, value.Text);
        }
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

    public void NoteId(SourceFile file, AuthoredValue value, string owner) => NoteId(file, value.Line, owner, value.Text);

    /// <summary>An id of 0 names nothing.</summary>
    public void NoteId(SourceFile file, int line, string owner, string id)
    {
        if (id != "0")
            _ids.Add((file, line, owner, id));
    }

    public void NoteText(SourceFile file, int line, string key) => _texts.Add((file, line, key));

    public void Check(TextTables texts)
    {
        foreach (var (file, line, owner, id) in _ids.Where(reference => !_known.Contains((reference.Owner, reference.Id))))
            problems.Add(file.Name, line, $"there is no {owner} {id}");
        foreach (var (file, line, key) in _texts)
        {
            foreach (var language in texts.Languages.Where(language => texts.Find(language, key) is null))
                problems.Add(file.Name, line, $"there is no {language} text '{key}'");
        }
    }
}
