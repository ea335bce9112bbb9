using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Collects everything that content and code define, and everything that they refer to. The names also appear in error messages, for
/// example "SkillRes 1101", "Icons/Skill/1101" or "text Skill_1101_Name".
/// </summary>
public sealed class References
{
    private const string TextPrefix = "text ";

    private readonly Dictionary<FieldInfo, Attribute[]> _attributes = [];
    private readonly HashSet<Type> _definedBaseTypes = [];
    private readonly HashSet<(string Name, SourceFile? File)> _definitions = [];
    private readonly HashSet<(SourceFile File, int Line, string Name)> _requirements = [];

    public Problems Problems { get; } = new();

    /// <summary>All defined names, with the file that defines them. The file is null if it has no references of its own.</summary>
    public IEnumerable<(string Name, SourceFile? File)> Definitions => _definitions;

    public IEnumerable<(SourceFile File, int Line, string Name)> Requirements => _requirements;

    public void Define(string name, SourceFile? file = null) => _definitions.Add((name, file));

    public void Require(SourceFile file, int line, string name) => _requirements.Add((file, line, name));

    public void DefineText(string key, SourceFile? file = null) => Define(TextPrefix + key, file);

    public void RequireText(SourceFile file, int line, string key) => Require(file, line, TextPrefix + key);

    /// <summary>Adds a reference to a polymorphic type, for example a component or a step.</summary>
    public void RequireKind(SourceFile file, int line, Type baseType, Type kind)
    {
        if (_definedBaseTypes.Add(baseType))
        {
            foreach (var type in TypeFactory.GetTypes(baseType))
                Define($"{baseType.Name} {type.Name}");
        }
        Define($"{baseType.Name} {kind.Name}");
        Require(file, line, $"{baseType.Name} {kind.Name}");
    }

    /// <summary>A key with a placeholder for the outfit requires at least the art of the first outfit.</summary>
    public void RequireArt(SourceFile file, int line, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            Require(file, line, key.Replace("{0}", "0"));
    }

    /// <summary>
    /// Adds the references of a record's field, as declared by its attributes. Art and sounds are recognised by their folder.
    /// </summary>
    public void Collect(SourceFile file, AuthoredValue authored, FieldInfo field)
    {
        if (!_attributes.TryGetValue(field, out var attributes))
            _attributes[field] = attributes = [.. field.GetCustomAttributes()];

        // 0 and empty texts refer to nothing. For a switch, "true" may be a reference.
        foreach (var value in authored.ItemsOrSelf.Where(value => value.Kind == JsonTokenType.True || value.Text is not ("" or "0")))
        {
            foreach (var attribute in attributes)
                Collect(file, value, field, attribute);
            if (value.Text.StartsWith("AbRes/", StringComparison.Ordinal) || value.Text.StartsWith("UI/", StringComparison.Ordinal))
                RequireArt(file, value.Line, value.Text);
        }
    }

    private void Collect(SourceFile file, AuthoredValue value, FieldInfo field, Attribute attribute)
    {
        switch (attribute)
        {
            case ResIdAttribute id:
                Require(file, value.Line, $"{id.ResType.Name} {value.Text}");
                break;

            case AssetPathAttribute asset:
                Require(file, value.Line, $"{asset.RootDir}/{value.Text}");
                break;

            case EntryIdAttribute { Entry: var entry } when entry == field.DeclaringType:
                Define($"{entry.Name} {value.Text}", file);
                break;

            case EntryIdAttribute { Entry: var entry }:
                Require(file, value.Line, $"{entry.Name} {value.Text}");
                break;

            case AnimationNameAttribute:
                Require(file, value.Line, Rigs.AnimationPrefix + value.Text);
                break;

            case TypeSelectorAttribute selector when TypeFactory.GetTypes(selector.TypeKey).All(type => type.Name != value.Text):
                Problems.Add(file.Name, value.Line, $"there is no {selector.TypeKey.Name} '{value.Text}'");
                break;

            case NodePathAttribute:
                foreach (var name in value.Text.TrimStart('?').Split('/'))
                    Require(file, value.Line, TemplateNodes.NodePrefix + name);
                break;

            case GuideMarkAttribute:
                Require(file, value.Line, TemplateNodes.GuideNodeOf(Path.GetFileName(file.Key), value.Text));
                break;

            case TextKeyAttribute text when value.Kind == JsonTokenType.Number:
                RequireText(file, value.Line, string.Format(text.Prefix, value.Text));
                break;

            case TextKeyAttribute text when value.Text.StartsWith(text.Prefix, StringComparison.Ordinal):
                RequireText(file, value.Line, value.Text);
                break;

            case TextKeyAttribute text:
                Problems.Add(file.Name, value.Line, $"the key '{value.Text}' does not begin with '{text.Prefix}'");
                break;
        }
    }

    /// <summary>Reports all references to names that are not defined.</summary>
    public void Check()
    {
        var defined = _definitions.Select(definition => definition.Name).ToHashSet();
        foreach (var (file, line, name) in _requirements)
        {
            if (defined.Contains(name) || name.Split(" or ").Any(defined.Contains))
                continue;

            var hint = Spelling.Hint(name, defined.Where(other => KindOf(other) == KindOf(name)));
            Problems.Add(file.Name, line, $"there is no {name}{hint}");
        }
    }

    private static string KindOf(string name) => name[..(name.LastIndexOf(' ') + 1)];
}
