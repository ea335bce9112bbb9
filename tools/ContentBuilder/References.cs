using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Collects everything that content and code define, and everything that they refer to. Names are those of error messages, for example
/// "SkillRes 1101", "Icons/Skill/1101" or "text Skill_1101_Name".
/// </summary>
public sealed class References
{
    private const string Text = "text ";

    private readonly Dictionary<FieldInfo, Attribute[]> _marks = [];
    private readonly HashSet<Type> _families = [];
    private readonly HashSet<(string Name, SourceFile? Of)> _made = [];
    private readonly HashSet<(SourceFile File, int Line, string Name)> _needed = [];

    public Problems Problems { get; } = new();

    /// <summary>All defined names. The file is null if that has no references of its own.</summary>
    public IEnumerable<(string Name, SourceFile? Of)> Made => _made;

    public IEnumerable<(SourceFile File, int Line, string Name)> Needed => _needed;

    public void Make(string name, SourceFile? of = null) => _made.Add((name, of));

    public void Need(SourceFile file, int line, string name) => _needed.Add((file, line, name));

    public void MakeText(string key, SourceFile? of = null) => Make(Text + key, of);

    public void NeedText(SourceFile file, int line, string key) => Need(file, line, Text + key);

    /// <summary>Adds a reference to a polymorphic type, for example a component or a step.</summary>
    public void NeedKind(SourceFile file, int line, Type family, Type kind)
    {
        if (_families.Add(family))
        {
            foreach (var one in TypeFactory.GetTypes(family))
                Make($"{family.Name} {one.Name}");
        }
        Make($"{family.Name} {kind.Name}");
        Need(file, line, $"{family.Name} {kind.Name}");
    }

    /// <summary>A key with a placeholder for the outfit needs a picture for at least the first one.</summary>
    public void NeedArt(SourceFile file, int line, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            Need(file, line, key.Replace("{0}", "0"));
    }

    /// <summary>
    /// Adds the references of a record's field, as declared by its attributes. Art and sounds are recognised by their folder.
    /// </summary>
    public void Collect(SourceFile file, AuthoredValue written, FieldInfo field)
    {
        if (!_marks.TryGetValue(field, out var marks))
            _marks[field] = marks = [.. field.GetCustomAttributes()];

        // 0 and empty texts refer to nothing. For a switch, "true" may be a reference.
        foreach (var value in written.Each.Where(value => value.Kind == JsonTokenType.True || value.Text is not ("" or "0")))
        {
            foreach (var mark in marks)
                Collect(file, value, field, mark);
            if (value.Text.StartsWith("AbRes/", StringComparison.Ordinal) || value.Text.StartsWith("UI/", StringComparison.Ordinal))
                NeedArt(file, value.Line, value.Text);
        }
    }

    private void Collect(SourceFile file, AuthoredValue value, FieldInfo field, Attribute mark)
    {
        switch (mark)
        {
            case ResIdAttribute id:
                Need(file, value.Line, $"{id.ResType.Name} {value.Text}");
                break;

            case AssetPathAttribute asset:
                Need(file, value.Line, $"{asset.RootDir}/{value.Text}");
                break;

            case EntryIdAttribute { Entry: var entry } when entry == field.DeclaringType:
                Make($"{entry.Name} {value.Text}", file);
                break;

            case EntryIdAttribute { Entry: var entry }:
                Need(file, value.Line, $"{entry.Name} {value.Text}");
                break;

            case AnimationNameAttribute:
                Need(file, value.Line, Rigs.Animations + value.Text);
                break;

            case TypeSelectorAttribute selector when TypeFactory.GetTypes(selector.TypeKey).All(type => type.Name != value.Text):
                Problems.Add(file.Name, value.Line, $"there is no {selector.TypeKey.Name} '{value.Text}'");
                break;

            case NodePathAttribute:
                foreach (var name in value.Text.TrimStart('?').Split('/'))
                    Need(file, value.Line, TemplateNodes.Named + name);
                break;

            case GuideMarkAttribute:
                Need(file, value.Line, TemplateNodes.MarkOf(Path.GetFileName(file.Key), value.Text));
                break;

            case TextKeyAttribute text when value.Kind == JsonTokenType.Number:
                NeedText(file, value.Line, string.Format(text.Prefix, value.Text));
                break;

            case TextKeyAttribute text when value.Text.StartsWith(text.Prefix, StringComparison.Ordinal):
                NeedText(file, value.Line, value.Text);
                break;

            case TextKeyAttribute text:
                Problems.Add(file.Name, value.Line, $"the key '{value.Text}' does not begin with '{text.Prefix}'");
                break;
        }
    }

    /// <summary>Reports all references to names that are not defined.</summary>
    public void Check()
    {
        var made = _made.Select(thing => thing.Name).ToHashSet();
        foreach (var (file, line, need) in _needed)
        {
            if (!made.Contains(need) && !need.Split(" or ").Any(made.Contains))
                Problems.Add(file.Name, line, $"there is no {need}{Nearest.Hint(need, made.Where(other => KindOf(other) == KindOf(need)))}");
        }
    }

    private static string KindOf(string name) => name[..(name.LastIndexOf(' ') + 1)];
}
