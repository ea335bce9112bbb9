using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>What records name outside themselves, looked up when everything was read.</summary>
public sealed class References(Problems problems)
{
    private readonly Dictionary<FieldInfo, Attribute[]> _marks = [];
    private readonly HashSet<(string Owner, string Id)> _known = [];
    private readonly List<(SourceFile File, int Line, string Owner, string Id)> _ids = [];
    private readonly List<(SourceFile File, int Line, string Key)> _texts = [];

    public KindUses Kinds { get; } = new();

    /// <param name="owner">The record's class or the row's table.</param>
    public void Add(string owner, string id) => _known.Add((owner, id));

    /// <summary>What a record's field names, going by the attributes on it.</summary>
    public void Note(SourceFile file, AuthoredValue written, FieldInfo field)
    {
        if (!_marks.TryGetValue(field, out var marks))
            _marks[field] = marks = [.. field.GetCustomAttributes()];

        foreach (var mark in marks)
        {
            foreach (var value in written.Each.Where(value => value.Text != ""))
                Note(file, value, mark);
        }
    }

    private void Note(SourceFile file, AuthoredValue value, Attribute mark)
    {
        switch (mark)
        {
            case ResIdAttribute id:
                NoteId(file, value.Line, id.ResType.Name, value.Text);
                break;

            case TypeSelectorAttribute selector when TypeFactory.GetTypes(selector.TypeKey).All(type => type.Name != value.Text):
                problems.Add(file.Name, value.Line, $"there is no {selector.TypeKey.Name} '{value.Text}'");
                break;

            case NodePathAttribute:
                foreach (var name in value.Text.TrimStart('?').Split('/'))
                    NoteId(file, value.Line, TemplateNodes.Named, name);
                break;

            case GuideMarkAttribute when value.Kind != JsonTokenType.False && value.Text != "0":
                NoteId(file, value.Line, TemplateNodes.Marked, TemplateNodes.MarkOf(Path.GetFileName(file.Key), value.Text));
                break;

            case TextKeyAttribute text when value.Kind == JsonTokenType.Number:
                NoteText(file, value.Line, string.Format(text.Prefix, value.Text));
                break;

            case TextKeyAttribute text when value.Text.StartsWith(text.Prefix, StringComparison.Ordinal):
                NoteText(file, value.Line, value.Text);
                break;

            case TextKeyAttribute text:
                problems.Add(file.Name, value.Line, $"the key '{value.Text}' does not begin with '{text.Prefix}'");
                break;
        }
    }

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
