using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Converts the JSON of a record to its class. Fixed-point fields are written as decimals, angles in degrees, enumerations by name, small
/// structs as lists of their fields, and the parameters of a polymorphic type in an object named after that type.
/// </summary>
public sealed partial class RecordReader(SourceFile file, Problems problems, References references)
{
    /// <summary>Positions that must lie on the map that the record describes.</summary>
    public List<(AuthoredValue Value, object? Position, bool AllowOutside)> Positions { get; } = [];

    public object Read(AuthoredValue value, Type type)
    {
        var record = TypeFactory.CreateInstance(type)!;
        Fill(record, value);
        return record;
    }

    private void Fill(object record, AuthoredValue value)
    {
        if (value.Kind != JsonTokenType.StartObject)
        {
            Report(value, $"a {record.GetType().Name} must be an object in braces");
            return;
        }

        var before = problems.Count;
        var fields = AuthoredFields(record.GetType());
        var written = new HashSet<string>();
        foreach (var (name, member) in value.Members)
        {
            if (!written.Add(name))
                Report(member, $"'{name}' is set twice");
            else if (fields.GetValueOrDefault(name) is { } field)
                field.SetValue(record, ReadField(member, field, field.GetValue(record)));
            else if (!SetKind(record, name, member))
                ReportUnknown(record, name, member, fields.Keys);
        }
        foreach (var field in fields.Values.Where(field => !written.Contains(field.Name)))
            CollectDefault(value.Line, field, field.GetValue(record));

        (record as IAuthoredRecord)?.OnAuthored();

        // The finished record is checked, because the default of an omitted field may be invalid, too.
        if (problems.Count == before)
        {
            foreach (var problem in RecordProblems.Find(record))
                Report(value, problem);
        }
    }

    private static Dictionary<string, FieldInfo> AuthoredFields(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.IsDefined(typeof(NotStoredAttribute)) || field.IsDefined(typeof(AuthoredAttribute)))
            .ToDictionary(field => field.Name);

    private bool SetKind(object record, string name, AuthoredValue value)
    {
        switch (record)
        {
            case SerializableMeta meta when meta.FindType(name) is { } kind:
                if (meta.Type is not null)
                    Report(value, $"only one type is allowed, and {meta.Type.Name} is already set");
                if (meta.TypeKey?.IsAssignableFrom(kind) == false)
                    Report(value, $"{name} is not a {meta.TypeKey.Name}");
                meta.SetType(kind);
                references.RequireKind(file, value.Line, meta.TypeKey ?? kind, kind);
                FillParameters(meta.Meta, name, value);
                return true;

            case SerializableEnumMeta meta when Enum.TryParse(meta.TypeKey, name, out var kind):
                meta.SetType(Convert.ToInt32(kind));
                FillParameters(meta.Meta, name, value);
                return true;

            default:
                return false;
        }
    }

    private void ReportUnknown(object record, string name, AuthoredValue value, IEnumerable<string> members)
    {
        IEnumerable<string> kinds = record switch
        {
            SerializableMeta { TypeKey: { } baseType } => TypeFactory.GetTypes(baseType).Select(kind => kind.Name),
            SerializableEnumMeta meta => Enum.GetNames(meta.TypeKey),
            _ => [],
        };
        var hint = Spelling.Hint(name, members.Concat(kinds));
        Report(value, $"{record.GetType().Name} has no member or type '{name}'{hint}");
    }

    private void FillParameters(object? parameters, string kind, AuthoredValue value)
    {
        if (parameters is not null)
            Fill(parameters, value);
        else if (value.Members.Count > 0)
            Report(value, $"{kind} has no parameters");
    }

    private object? ReadField(AuthoredValue value, FieldInfo field, object? current)
    {
        references.Collect(file, value, field);
        var read = ReadValue(value, field.FieldType, field, current);
        if (field.GetCustomAttribute<MapPlaceAttribute>() is { } attribute)
            Positions.Add((value, read, attribute.AllowOutside));
        return read;
    }

    /// <summary>References in the defaults of omitted fields are checked, too.</summary>
    private void CollectDefault(int line, FieldInfo field, object? value)
    {
        if (value is string or uint or IEnumerable<string> or IEnumerable<uint>)
            references.Collect(file, AuthoredValue.Of(line, value), field);
        else if (value?.GetType() is { IsClass: true, IsArray: false, IsGenericType: false } type)
        {
            foreach (var (_, inner) in AuthoredFields(type))
                CollectDefault(line, inner, inner.GetValue(value));
        }
    }

    private void Report(AuthoredValue value, string text) => problems.Add(file.Name, value.Line, text);
}
