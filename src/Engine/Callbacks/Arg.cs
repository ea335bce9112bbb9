namespace Skirmish.Engine;

public enum ArgType { Unsupported, Bool, Int, Uint, Long, Float, String, Object }

/// <summary>A serialized argument. Only the field for its type is used.</summary>
public struct Arg
{
    private static readonly Type?[] Types =
        [null, typeof(bool), typeof(int), typeof(uint), typeof(long), typeof(float), typeof(string), typeof(EngineObject)];

    public bool boolValue;
    public int intValue;
    public uint uintValue;
    public long longValue;
    public float floatValue;
    public string? stringValue;
    public EngineObject? objectValue;
    public ArgType argType;

    public static Arg Of(object? value) => value switch
    {
        bool v => new() { boolValue = v, argType = ArgType.Bool },
        int v => new() { intValue = v, argType = ArgType.Int },
        uint v => new() { uintValue = v, argType = ArgType.Uint },
        long v => new() { longValue = v, argType = ArgType.Long },
        float v => new() { floatValue = v, argType = ArgType.Float },
        string v => new() { stringValue = v, argType = ArgType.String },
        EngineObject v => new() { objectValue = v, argType = ArgType.Object },
        _ => default,
    };

    public readonly object? GetValue() => GetValue(argType);

    public readonly object? GetValue(ArgType type) => type switch
    {
        ArgType.Bool => boolValue,
        ArgType.Int => intValue,
        ArgType.Uint => uintValue,
        ArgType.Long => longValue,
        ArgType.Float => floatValue,
        ArgType.String => stringValue,
        ArgType.Object => objectValue,
        _ => null,
    };

    public static Type? RealType(ArgType type) => Types.ElementAtOrDefault((int)type);

    /// <summary>Returns <see cref="ArgType.Unsupported"/> for classes that are derived from <see cref="EngineObject"/>.</summary>
    public static ArgType FromRealType(Type type) => (ArgType)Math.Max(Array.IndexOf(Types, type), 0);

    public static bool IsSupported(Type type) => FromRealType(type) != ArgType.Unsupported;
}
