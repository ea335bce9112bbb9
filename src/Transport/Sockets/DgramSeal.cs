using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Skirmish.Transport;

/// <summary>
/// Closes datagrams, so that nobody on the way can read, change or repeat them. Both ends make it from a key that only they know.
/// </summary>
/// <remarks>
/// On the wire: a mark, the number of the link, the number of the datagram, the datagram itself enciphered, and a tag.
/// </remarks>
public sealed class DgramSeal
{
    /// <summary>How closed datagrams begin. Others begin with the length of their head, and none is so long.</summary>
    public const byte Mark = 0xFF;

    private const int KeyLength = 16;
    private const int TagLength = 16;
    private const int NumberAt = 1 + sizeof(ulong);
    private const int BodyAt = NumberAt + sizeof(ulong);

    private readonly AesGcm _own;
    private readonly AesGcm _others;
    private readonly Once _received = new();
    private ulong _sent;

    public DgramSeal(byte[] key, bool isServer)
    {
        Link = BinaryPrimitives.ReadUInt64LittleEndian(Derive("link"u8));
        var (server, client) = (new AesGcm(Derive("server"u8), TagLength), new AesGcm(Derive("client"u8), TagLength));
        (_own, _others) = isServer ? (server, client) : (client, server);

        byte[] Derive(ReadOnlySpan<byte> use)
        {
            var derived = new byte[KeyLength];
            HKDF.DeriveKey(HashAlgorithmName.SHA256, key, derived, salt: [], use);
            return derived;
        }
    }

    /// <summary>The same at both ends, and anybody may see it.</summary>
    public ulong Link { get; }

    /// <summary>The link that a closed datagram names; null for one that isn't closed.</summary>
    public static ulong? LinkOf(ReadOnlySpan<byte> dgram) =>
        dgram.Length > BodyAt + TagLength && dgram[0] == Mark ? BinaryPrimitives.ReadUInt64LittleEndian(dgram[1..]) : null;

    public byte[] Close(ReadOnlySpan<byte> dgram)
    {
        var bytes = new byte[BodyAt + dgram.Length + TagLength];
        bytes[0] = Mark;
        BinaryPrimitives.WriteUInt64LittleEndian(bytes.AsSpan(1), Link);
        BinaryPrimitives.WriteUInt64LittleEndian(bytes.AsSpan(NumberAt), ++_sent);
        _own.Encrypt(NonceOf(bytes), dgram, bytes.AsSpan(BodyAt, dgram.Length), bytes.AsSpan(BodyAt + dgram.Length));
        return bytes;
    }

    /// <summary>The length of what it says. 0 for one that somebody has made up, changed or sent again.</summary>
    public int Open(ReadOnlySpan<byte> dgram, Span<byte> output)
    {
        if (LinkOf(dgram) != Link)
            return 0;

        var body = dgram[BodyAt..^TagLength];
        try
        {
            _others.Decrypt(NonceOf(dgram), body, dgram[^TagLength..], output[..body.Length]);
        }
        catch (AuthenticationTagMismatchException)
        {
            return 0;
        }
        return _received.IsNew(BinaryPrimitives.ReadUInt64LittleEndian(dgram[NumberAt..])) ? body.Length : 0;
    }

    // Twelve bytes that never come twice under one key: the end of the link's number, and the datagram's.
    private static ReadOnlySpan<byte> NonceOf(ReadOnlySpan<byte> dgram) => dgram[(BodyAt - 12)..BodyAt];
}
