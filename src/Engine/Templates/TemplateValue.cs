using System.Collections;
using System.Globalization;

namespace Skirmish.Engine;

/// <summary>Parses values in templates. Throws a <see cref="FormatException"/> for invalid text.</summary>
internal static class TemplateValue
{
    /// <summary>
    /// Parses numbers, booleans, enum values, colors and asset keys. Elements of a list are separated by spaces, or by "|" for
    /// texts.
    /// </summary>
    public static object? Parse(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (ItemType(type) is { } item)
            return ToList(type, Split(item, text).Select(part => Parse(item, part)).ToArray());
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return Parse(inner, text);
        if (type == typeof(Color))
            return Theme.TryParse(text, out var color) ? color : throw InvalidValue(type, text);
        if (type == typeof(Vector2))
            return new Vector2(Numbers(text, 2));
        if (type == typeof(Vector3))
            return new Vector3(Numbers(text, 3));
        if (type == typeof(Vector4))
            return new Vector4(Numbers(text, 4));
        if (type == typeof(Edges))
            return text.Contains(' ') && Numbers(text, 4) is var e ? new Edges(e[0], e[1], e[2], e[3]) : new Edges(Number(text));
        if (type == typeof(AnimationCurve))
            return ParseCurve(text);
        if (type == typeof(Gradient))
            return ParseGradient(text);
        if (type == typeof(ParticleValue))
            return text.Contains(' ') && Numbers(text, 2) is var range
                ? new ParticleValue(range[0], range[1]) : (ParticleValue)Number(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value) ? value : throw InvalidValue(type, text);
        if (typeof(EngineObject).IsAssignableFrom(type))
            return AssetStore.Load(type, text) ?? throw new FormatException($"there is no {type.Name} '{text}'");
        return type.IsPrimitive ? ParsePrimitive(type, text) : throw InvalidValue(type, text);
    }

    public static T Parse<T>(string text) => (T)Parse(typeof(T), text)!;

    /// <summary>The element type of an array or list. Null for other types.</summary>
    public static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    public static IList ToList(Type type, IReadOnlyList<object?> items)
    {
        var array = Array.CreateInstance(ItemType(type)!, items.Count);
        for (var i = 0; i < items.Count; i++)
            array.SetValue(items[i], i);
        return type.IsArray ? array : (IList)Activator.CreateInstance(type, array)!;
    }

    public static string[] Split(Type item, string text) =>
        text.Split(item == typeof(string) ? '|' : ' ', StringSplitOptions.RemoveEmptyEntries);

    public static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw InvalidValue(typeof(float), text);

    /// <summary>Parses a position with two or three coordinates.</summary>
    public static Vector3 ParsePosition(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length == 3 ? Parse<Vector3>(text) : new(Parse<Vector2>(text), 0);

    private static ReadOnlySpan<float> Numbers(string text, int count)
    {
        var numbers = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number);
        return numbers.Length == count ? numbers : throw new FormatException($"'{text}' should be {count} numbers");
    }

    /// <summary>Parses a linear curve with times and values: "0 0, 0.5 1, 1 0".</summary>
    private static AnimationCurve ParseCurve(string text)
    {
        var keys = Array.ConvertAll(Keys(text), key => new Keyframe(Number(key[0]), Number(key[1])));
        for (var i = 1; i < keys.Length; i++)
        {
            var slope = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time);
            keys[i - 1].OutTangent = keys[i].InTangent = slope;
        }
        return new(keys);
    }

    /// <summary>Parses a gradient with times and colors: "0 #FFFFFF, 1 #FF000000".</summary>
    private static Gradient ParseGradient(string text)
    {
        var keys = Array.ConvertAll(Keys(text), key => (Time: Number(key[0]), Color: Parse<Color>(key[1])));
        return new() { Colors = keys, Alphas = Array.ConvertAll(keys, key => (key.Time, key.Color.a)) };
    }

    /// <summary>Splits a text into groups at commas, and each group into words.</summary>
    public static string[][] Keys(string text) =>
        Array.ConvertAll(text.Split(','), key => key.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    private static object ParsePrimitive(Type type, string text)
    {
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw InvalidValue(type, text);
        }
    }

    private static FormatException InvalidValue(Type type, string text) => new($"'{text}' is no {type.Name}");
}
