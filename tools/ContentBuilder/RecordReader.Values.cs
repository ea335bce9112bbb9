using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Skirmish.ContentBuilder;

public sealed partial class RecordReader
{
    /// <param name="current">The default of the field. If it is a record, that object is filled.</param>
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
            return Color.TryParse(value.Text, out var color) ? color : RejectValue(value, type);
        if (type.IsPrimitive)
            return ReadPlain(value, type);
        if (ElementType(type) is { } element)
            return ReadList(value, type, element, field);
        if (type.IsValueType && value.Kind == JsonTokenType.StartArray)
            return ReadStruct(value, type);
        if (type.IsAbstract || type == typeof(object))
            return ReadPolymorphic(value, type);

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
                _ => RejectValue(value, type),
            };
        }
        catch (JsonException)
        {
            return RejectValue(value, type);
        }
    }

    private object? ReadEnum(AuthoredValue value, Type type)
    {
        if (value.Kind is JsonTokenType.String or JsonTokenType.Number && Enum.TryParse(type, value.Text, out var read))
            return read;

        Report(value, $"'{value.Text}' is not a valid {type.Name}: {string.Join(", ", Enum.GetNames(type))}");
        return Activator.CreateInstance(type);
    }

    private object? ReadFixed(AuthoredValue value)
    {
        if (value.Kind != JsonTokenType.Number || !TryParse(value.Text, out var number))
            return RejectValue(value, typeof(long));
        if (decimal.Truncate(number * FixedMath.One) != number * FixedMath.One)
            Report(value, $"{value.Text} has more than six decimals");
        return (long)(number * FixedMath.One);
    }

    private object? ReadAngle(AuthoredValue value)
    {
        var text = value.Text.EndsWith("deg", StringComparison.Ordinal) ? value.Text[..^3] : value.Text;
        return TryParse(text, out var degrees) ? (long)(degrees * FixedMath.Pi / 180) : RejectValue(value, typeof(long));
    }

    private static bool TryParse(string text, out decimal number) =>
        decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number)
        && Math.Abs(number) < 1_000_000_000_000;

    private object? ReadList(AuthoredValue value, Type type, Type element, FieldInfo field)
    {
        if (value.Kind != JsonTokenType.StartArray)
            return RejectValue(value, type);

        var items = Array.CreateInstance(element, value.Items.Count);
        for (var i = 0; i < items.Length; i++)
            items.SetValue(ReadValue(value.Items[i], element, field), i);
        return type.IsArray ? items : Activator.CreateInstance(type, items);
    }

    private object ReadStruct(AuthoredValue value, Type type)
    {
        var record = Activator.CreateInstance(type)!;
        var fields = JsonRecord.Fields(type);
        if (value.Items.Count != fields.Length)
            Report(value, $"a {type.Name} has {fields.Length} values: {string.Join(", ", fields.Select(field => field.Name))}");
        foreach (var (field, item) in fields.Zip(value.Items))
            field.SetValue(record, ReadField(item, field, current: null));
        return record;
    }

    private object? ReadPolymorphic(AuthoredValue value, Type type)
    {
        if (value.Members is [var (name, parameters)]
            && TypeFactory.GetTypeByName(name) is { } kind && type.IsAssignableFrom(kind))
            return Read(parameters, kind);

        Report(value, $"expected the name of a {type.Name} type, then its fields in braces");
        return null;
    }

    private static Type? ElementType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    private object? RejectValue(AuthoredValue value, Type type)
    {
        Report(value, $"'{value.Text}' is not a valid {type.Name}");
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }
}
