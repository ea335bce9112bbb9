using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

/// <summary>
/// Makes records of what authors write. The classes say how: signed 64-bit fields are written as decimals, angles in degrees,
/// enumerations by name, small structures as lists of their parts, and a kind's parameters under the name of the kind.
/// </summary>
public sealed class RecordReader(SourceFile file, Problems problems, References references)
{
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
            Report(value, $"a {record.GetType().Name} is written in braces");
            return;
        }

        var before = problems.Count;
        var fields = AuthoredFields(record.GetType());
        var written = new HashSet<string>();
        foreach (var (name, member) in value.Members)
        {
            if (!written.Add(name))
                Report(member, $"'{name}' is written twice");
            else if (fields.GetValueOrDefault(name) is { } field)
                field.SetValue(record, ReadField(member, field, field.GetValue(record)));
            else if (!SetKind(record, name, member))
                Report(member, $"{record.GetType().Name} has no member or kind '{name}'");
        }
        if (problems.Count == before)
            Check(record, value);
    }

    private static Dictionary<string, FieldInfo> AuthoredFields(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.IsDefined(typeof(NotStoredAttribute)) || field.IsDefined(typeof(AuthoredAttribute)))
            .ToDictionary(field => field.Name);

    private bool SetKind(object record, string name, AuthoredValue value)
    {
        switch (record)
        {
            case SerializableMeta meta when TypeFactory.GetTypeByName(name) is { } kind:
                if (meta.Type is not null)
                    Report(value, $"there is a kind already, {meta.Type.Name}");
                if (meta.TypeKey?.IsAssignableFrom(kind) == false)
                    Report(value, $"{name} is no {meta.TypeKey.Name}");
                meta.SetType(kind);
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

    private void FillParameters(object? parameters, string kind, AuthoredValue value)
    {
        if (parameters is not null)
            Fill(parameters, value);
        else if (value.Members.Count > 0)
            Report(value, $"{kind} takes no parameters");
    }

    private object? ReadField(AuthoredValue value, FieldInfo field, object? current)
    {
        references.Note(file, value, field);
        return ReadValue(value, field.FieldType, field, current);
    }

    /// <param name="current">What the field holds so far; a record inside a record is filled in place.</param>
    private object? ReadValue(AuthoredValue value, Type type, FieldInfo field, object? current = null)
    {
        if (value.Kind == JsonTokenType.Null && !type.IsValueType)
            return null;
        if (type == typeof(string) || type == typeof(bool))
            return ReadPlain(value, type);
        if (type.IsEnum)
            return ReadEnum(value, type);
        if (type == typeof(long))
            return field.IsDefined(typeof(FixedRadAttribute)) ? ReadAngle(value) : ReadFixed(value);
        if (type == typeof(Color) && value.Kind == JsonTokenType.String)
            return Color.TryParse(value.Text, out var color) ? color : Refuse(value, type);
        if (type.IsPrimitive)
            return ReadPlain(value, type);
        if (ElementType(type) is { } element)
            return ReadList(value, type, element, field);
        if (type.IsValueType && value.Kind == JsonTokenType.StartArray)
            return ReadParts(value, type);
        if (type.IsAbstract || type == typeof(object))
            return ReadNamed(value, type);

        var record = current ?? TypeFactory.CreateInstance(type)!;
        Fill(record, value);
        return record;
    }

    private object? ReadPlain(AuthoredValue value, Type type)
    {
        try
        {
            return value.Kind switch
            {
                JsonTokenType.String when type == typeof(string) => value.Text,
                JsonTokenType.True or JsonTokenType.False when type == typeof(bool) => value.Kind == JsonTokenType.True,
                JsonTokenType.Number when type.IsPrimitive && type != typeof(bool) => JsonRecord.Read(type, value.Text),
                _ => Refuse(value, type),
            };
        }
        catch (JsonException)
        {
            return Refuse(value, type);
        }
    }

    private object? ReadEnum(AuthoredValue value, Type type)
    {
        if (value.Kind is JsonTokenType.String or JsonTokenType.Number && Enum.TryParse(type, value.Text, out var read))
            return read;

        Report(value, $"'{value.Text}' is no {type.Name}: {string.Join(", ", Enum.GetNames(type))}");
        return Activator.CreateInstance(type);
    }

    private object? ReadFixed(AuthoredValue value)
    {
        if (value.Kind != JsonTokenType.Number || !TryParse(value.Text, out var number))
            return Refuse(value, typeof(long));
        if (decimal.Truncate(number * FixedMath.One) != number * FixedMath.One)
            Report(value, $"{value.Text} has more than six decimals");
        return (long)(number * FixedMath.One);
    }

    private object? ReadAngle(AuthoredValue value)
    {
        var text = value.Text.EndsWith("deg", StringComparison.Ordinal) ? value.Text[..^3] : value.Text;
        return TryParse(text, out var degrees) ? (long)(degrees * FixedMath.Pi / 180) : Refuse(value, typeof(long));
    }

    private static bool TryParse(string text, out decimal number) =>
        decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && Math.Abs(number) < 1_000_000_000_000;

    private object? ReadList(AuthoredValue value, Type type, Type element, FieldInfo field)
    {
        if (value.Kind != JsonTokenType.StartArray)
            return Refuse(value, type);

        var items = Array.CreateInstance(element, value.Items.Count);
        for (var i = 0; i < items.Length; i++)
            items.SetValue(ReadValue(value.Items[i], element, field), i);
        return type.IsArray ? items : Activator.CreateInstance(type, items);
    }

    private object ReadParts(AuthoredValue value, Type type)
    {
        var record = Activator.CreateInstance(type)!;
        var parts = JsonRecord.Fields(type);
        if (value.Items.Count != parts.Length)
            Report(value, $"a {type.Name} has {parts.Length} parts: {string.Join(", ", parts.Select(part => part.Name))}");
        foreach (var (part, item) in parts.Zip(value.Items))
            part.SetValue(record, ReadField(item, part, current: null));
        return record;
    }

    private object? ReadNamed(AuthoredValue value, Type type)
    {
        if (value.Members is [var (name, parameters)] && TypeFactory.GetTypeByName(name) is { } kind && type.IsAssignableFrom(kind))
            return Read(parameters, kind);

        Report(value, $"here stands one {type.Name}, under the name of its kind");
        return null;
    }

    // Asked of the finished record: a member that nobody wrote can be wrong too.
    private void Check(object record, AuthoredValue value)
    {
        foreach (var field in JsonRecord.Fields(record.GetType()))
        {
            var range = field.GetCustomAttribute<RangeAttribute>();
            if (range?.IsValid(field.GetValue(record)) == false)
                Report(value, $"{range.FormatErrorMessage(field.Name)}");
            if (field.GetCustomAttribute<FixedNumberAttribute>() is { Ranged: true } limits && field.GetValue(record) is long number
                && (number < limits.Min || number > limits.Max))
                Report(value, $"{field.Name} is not between {FixedMath.FixToDouble(limits.Min)} and {FixedMath.FixToDouble(limits.Max)}");
        }
        if (record is SerializableMeta { Type: null })
            Report(value, $"a {record.GetType().Name} names its kind");
        foreach (var problem in (record as ICheckedRecord)?.FindProblems() ?? [])
            Report(value, problem);
    }

    private static Type? ElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    private object? Refuse(AuthoredValue value, Type type)
    {
        Report(value, $"'{value.Text}' is no {type.Name}");
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }

    private void Report(AuthoredValue value, string text) => problems.Add(file.Name, value.Line, text);
}
