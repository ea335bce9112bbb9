using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>
/// What content and code have, and who needs it: each thing by the name that a problem calls it, such as "SkillRes 1101",
/// "Icons/Skill/1101" or "text Skill_1101_Name".
/// </summary>
public sealed class References
{
    private const string Text = "text ";

    private readonly Dictionary<FieldInfo, Attribute[]> _marks = [];
    private readonly HashSet<Type> _families = [];
    private readonly HashSet<(string Name, SourceFile? Of)> _made = [];
    private readonly HashSet<(SourceFile File, int Line, string Name)> _needed = [];

    public Problems Problems { get; } = new();

    /// <summary>Everything that there is, with the file that has it, if it is one that needs something in turn.</summary>
    public IEnumerable<(string Name, SourceFile? Of)> Made => _made;

    public IEnumerable<(SourceFile File, int Line, string Name)> Needed => _needed;

    public void Make(string name, SourceFile? of = null) => _made.Add((name, of));

    public void Need(SourceFile file, int line, string name) => _needed.Add((file, line, name));

    public void MakeText(string key, SourceFile? of = null) => Make(Text + key, of);

    public void NeedText(SourceFile file, int line, string key) => Need(file, line, Text + key);

    /// <summary>A step, a filter, a component and so on that a record uses.</summary>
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

    /// <summary>What has a look for each outfit has one for the first at least.</summary>
    public void NeedArt(SourceFile file, int line, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            Need(file, line, key.Replace("{0}", "0"));
    }

    /// <summary>What a record's field names, going by the attributes on it. Art and sounds are known by their folder.</summary>
    public void Note(SourceFile file, AuthoredValue written, FieldInfo field)
    {
        if (!_marks.TryGetValue(field, out var marks))
            _marks[field] = marks = [.. field.GetCustomAttributes()];

        // A number of 0 names nothing, a switch that is on may.
        foreach (var value in written.Each.Where(value => value.Kind == JsonTokenType.True || value.Text is not ("" or "0")))
        {
            foreach (var mark in marks)
                Note(file, value, field, mark);
            if (value.Text.StartsWith("AbRes/", StringComparison.Ordinal) || value.Text.StartsWith("UI/", StringComparison.Ordinal))
                NeedArt(file, value.Line, value.Text);
        }
    }

    private void Note(SourceFile file, AuthoredValue value, FieldInfo field, Attribute mark)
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

    /// <summary>Whatever is needed is there.</summary>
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
