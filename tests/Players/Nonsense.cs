using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Skirmish.Players;

/// <summary>Messages as no honest game sends them: each field has a value of its type, and no sense.</summary>
public sealed class Nonsense(int seed)
{
    private const int Deepest = 4;

    private static readonly string[] Texts = ["", "player", "<size=900>", "../../home.db", "'; DROP TABLE record; --", "\0\uFFFF", new('x', 300)];

    private readonly Random _luck = new(seed);

    /// <summary>Numbers and names that mean something. With them some of it nearly makes sense.</summary>
    public IReadOnlyList<long> Numbers { get; init; } = [];
    public IReadOnlyList<string> Names { get; init; } = [];

    /// <summary>A message of this kind.</summary>
    public IMessage Make(Type kind) => Fill((IMessage)Activator.CreateInstance(kind)!, 0);

    /// <summary>The bytes with a few of them changed, cut off or doubled.</summary>
    public byte[] Damage(byte[] bytes)
    {
        var damaged = bytes[.._luck.Next(1, bytes.Length + 1)];
        for (var i = _luck.Next(4); i >= 0; i--)
            damaged[_luck.Next(damaged.Length)] = (byte)_luck.Next(256);
        return damaged;
    }

    private IMessage Fill(IMessage message, int depth)
    {
        foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsMap || _luck.Next(4) == 0 || depth > Deepest)
                continue;
            if (!field.IsRepeated)
                field.Accessor.SetValue(message, Value(field, depth));
            else
            {
                var list = (System.Collections.IList)field.Accessor.GetValue(message);
                for (var i = _luck.Next(4); i > 0; i--)
                    list.Add(Value(field, depth));
            }
        }
        return message;
    }

    private object Value(FieldDescriptor field, int depth) => field.FieldType switch
    {
        FieldType.Message => Fill((IMessage)Activator.CreateInstance(field.MessageType.ClrType)!, depth + 1),
        FieldType.Enum => Enum.ToObject(field.EnumType.ClrType, Kind(field.EnumType)),
        FieldType.String => Text(),
        FieldType.Bytes => ByteString.CopyFrom(new byte[_luck.Next(100)]),
        FieldType.Bool => _luck.Next(2) == 0,
        FieldType.UInt32 => (uint)Number(),
        FieldType.UInt64 => (ulong)Number(),
        FieldType.Int64 => Number(),
        FieldType.Float => (float)Number(),
        FieldType.Double => (double)Number(),
        _ => (int)Number(),
    };

    private string Text() => Names.Count > 0 && _luck.Next(2) == 0 ? Names[_luck.Next(Names.Count)] : Texts[_luck.Next(Texts.Length)];

    private int Kind(EnumDescriptor kinds) => Numbers.Count > 0 ? kinds.Values[_luck.Next(kinds.Values.Count)].Number : (int)Number();

    // Small ones mean something now and then.
    private long Number() => Numbers.Count > 0 && _luck.Next(2) == 0 ? Numbers[_luck.Next(Numbers.Count)] : _luck.Next(8) switch
    {
        0 => -1,
        1 => int.MaxValue,
        2 => long.MinValue,
        3 => _luck.NextInt64(),
        _ => _luck.Next(20),
    };
}
