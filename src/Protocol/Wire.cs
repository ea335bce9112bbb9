using Google.Protobuf;

namespace Skirmish.Protocol;

/// <summary>Reads messages the way every peer expects: fields that the schema does not name are dropped, not kept.</summary>
public static class Wire
{
    /// <summary>Throws <see cref="InvalidProtocolBufferException"/> when the bytes are no message.</summary>
    public static T Parse<T>(ReadOnlySpan<byte> bytes) where T : class, IMessage<T>, new() =>
        Parser<T>.Discarding.ParseFrom(bytes);

    private static class Parser<T> where T : class, IMessage<T>, new()
    {
        public static readonly MessageParser<T> Discarding =
            new MessageParser<T>(() => new T()).WithDiscardUnknownFields(true);
    }
}
