using Google.Protobuf;

namespace Skirmish.Protocol;

/// <summary>Parses protocol messages. Unknown fields are discarded, as all peers do.</summary>
public static class Wire
{
    /// <exception cref="InvalidProtocolBufferException">The bytes are not a valid message.</exception>
    public static T Parse<T>(ReadOnlySpan<byte> bytes) where T : class, IMessage<T>, new() =>
        Parser<T>.Discarding.ParseFrom(bytes);

    private static class Parser<T> where T : class, IMessage<T>, new()
    {
        public static readonly MessageParser<T> Discarding =
            new MessageParser<T>(() => new T()).WithDiscardUnknownFields(true);
    }
}
