using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Players;

/// <summary>A fuzzer for protocol messages: all fields have valid types, but random values.</summary>
public sealed class MessageFuzzer(int seed)
{
    private const int MaxDepth = 4;

    private static readonly string[] Texts =
        ["", "player", "<size=900>", "../../home.db", "'; DROP TABLE record; --", "\0\uFFFF", new('x', 300)];

    private readonly Random _random = new(seed);

    /// <summary>Valid ids and names that are used for some of the fields, to get past the first checks.</summary>
    public IReadOnlyList<long> Numbers { get; init; } = [];
    public IReadOnlyList<string> Names { get; init; } = [];

    /// <summary>Creates a random message of this type.</summary>
    public IMessage Make(Type type) => Fill((IMessage)Activator.CreateInstance(type)!, 0);

    /// <summary>Returns a copy that is truncated and has some bytes changed.</summary>
    public byte[] Damage(byte[] bytes)
    {
        var damaged = bytes[.._random.Next(1, bytes.Length + 1)];
        for (var i = _random.Next(4); i >= 0; i--)
            damaged[_random.Next(damaged.Length)] = (byte)_random.Next(256);
        return damaged;
    }

    private IMessage Fill(IMessage message, int depth)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsMap || _random.Next(4) == 0 || depth > MaxDepth)
                continue;
            if (!field.IsRepeated)
                field.Accessor.SetValue(message, RandomValue(field, depth));
            else
            {
                var list = (System.Collections.IList)field.Accessor.GetValue(message);
                for (var i = _random.Next(4); i > 0; i--)
                    list.Add(RandomValue(field, depth));
            }
        }
        return message;
    }

    private object RandomValue(FieldDescriptor field, int depth) => field.FieldType switch
    {
        FieldType.Message => Fill((IMessage)Activator.CreateInstance(field.MessageType.ClrType)!, depth + 1),
        FieldType.Enum => Enum.ToObject(field.EnumType.ClrType, RandomEnumNumber(field.EnumType)),
        FieldType.String => RandomText(),
        FieldType.Bytes => ByteString.CopyFrom(new byte[_random.Next(100)]),
        FieldType.Bool => _random.Next(2) == 0,
        FieldType.UInt32 => (uint)RandomNumber(),
        FieldType.UInt64 => (ulong)RandomNumber(),
        FieldType.Int64 => RandomNumber(),
        FieldType.Float => (float)RandomNumber(),
        FieldType.Double => (double)RandomNumber(),
        _ => (int)RandomNumber(),
    };

    private string RandomText() =>
        Names.Count > 0 && _random.Next(2) == 0 ? Names[_random.Next(Names.Count)] : Texts[_random.Next(Texts.Length)];

    private int RandomEnumNumber(EnumDescriptor kinds) =>
        Numbers.Count > 0 ? kinds.Values[_random.Next(kinds.Values.Count)].Number : (int)RandomNumber();

    // Small numbers are often valid ids.
    private long RandomNumber() => Numbers.Count > 0 && _random.Next(2) == 0 ? Numbers[_random.Next(Numbers.Count)] : _random.Next(8) switch
    {
        0 => -1,
        1 => int.MaxValue,
        2 => long.MinValue,
        3 => _random.NextInt64(),
        _ => _random.Next(20),
    };
}
