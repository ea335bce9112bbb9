using System.Globalization;

namespace Skirmish.Foundation;

/// <summary>
/// Types that <see cref="DataTypeUtil"/> can write. The position determines the letter of a type, starting with A.
/// </summary>
public enum TypeEnum
{
    Boolean, Byte, SByte, Char, Int16, UInt16, Int32, UInt32, Int64, Uint64, Single, Double, IntPtr, UIntPtr, String,
    UserDefine, Unknown,
}

/// <summary>Converts values to text with a letter for their type: 42 becomes "G42".</summary>
public static class DataTypeUtil
{
    private const char TypeTag = 'A';

    private static readonly (Type Type, Parser Parse)[] Kinds =
    [
        Kind<bool>(), Kind<byte>(), Kind<sbyte>(), Kind<char>(), Kind<short>(), Kind<ushort>(), Kind<int>(), Kind<uint>(),
        Kind<long>(), Kind<ulong>(), Kind<float>(), Kind<double>(), Kind<nint>(), Kind<nuint>(), Kind<string>(),
    ];

    private delegate bool Parser(string text, ref object? value);

    public static TypeEnum ToTypeEnum(Type type)
    {
        var kind = Array.FindIndex(Kinds, known => known.Type == type);
        if (kind >= 0)
            return (TypeEnum)kind;

        return type.IsPrimitive ? TypeEnum.Unknown : TypeEnum.UserDefine;
    }

    public static string? ToStringWithTag(object? value)
    {
        if (value == null)
            return null;

        var kind = ToTypeEnum(value.GetType());
        return kind switch
        {
            TypeEnum.Unknown => null,
            TypeEnum.UserDefine => Tag(kind) + JsonRecord.Write(value),
            _ => Tag(kind) + Convert.ToString(value, CultureInfo.InvariantCulture),
        };
    }

    /// <summary>
    /// Returns false if the text is invalid, without changing the value. Records cannot be parsed: their value becomes null.
    /// </summary>
    public static bool ToObject(string text, TypeEnum kind, ref object? value)
    {
        if (kind == TypeEnum.UserDefine)
            value = null;

        return kind is >= 0 and < TypeEnum.UserDefine && Kinds[(int)kind].Parse(text, ref value);
    }

    public static bool ToObjectWithTag(string? text, ref object? value) =>
        !string.IsNullOrEmpty(text) && ToObject(text[1..], (TypeEnum)(text[0] - TypeTag), ref value);

    private static string Tag(TypeEnum kind) => ((char)(TypeTag + (int)kind)).ToString();

    private static (Type, Parser) Kind<T>() where T : IParsable<T> => (typeof(T), Parse<T>);

    private static bool Parse<T>(string text, ref object? value) where T : IParsable<T>
    {
        if (!T.TryParse(text, CultureInfo.InvariantCulture, out var parsed))
            return false;

        value = parsed;
        return true;
    }
}
