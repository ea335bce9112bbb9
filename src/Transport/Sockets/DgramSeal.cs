using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Skirmish.Transport;

/// <summary>
/// Encrypts and authenticates datagrams with AES-GCM, and rejects replayed ones. Both ends derive their keys from a shared secret.
/// </summary>
/// <remarks>
/// Wire format: a marker, the connection's id, the datagram's sequence number, the ciphertext and the authentication tag.
/// </remarks>
public sealed class DgramSeal
{
    /// <summary>
    /// First byte of an encrypted datagram. Plain ones start with the length of their header, which is always smaller.
    /// </summary>
    public const byte Mark = 0xFF;

    private const int KeyLength = 16;
    private const int TagLength = 16;
    private const int SequenceOffset = 1 + sizeof(ulong);
    private const int BodyOffset = SequenceOffset + sizeof(ulong);

    private readonly AesGcm _sendCipher;
    private readonly AesGcm _receiveCipher;
    private readonly ReplayWindow _received = new();
    private ulong _sent;

    public DgramSeal(byte[] key, bool isServer)
    {
        ConnectionId = BinaryPrimitives.ReadUInt64LittleEndian(Derive("link"u8));
        var (server, client) = (new AesGcm(Derive("server"u8), TagLength), new AesGcm(Derive("client"u8), TagLength));
        (_sendCipher, _receiveCipher) = isServer ? (server, client) : (client, server);

        byte[] Derive(ReadOnlySpan<byte> purpose)
        {
            var derived = new byte[KeyLength];
            HKDF.DeriveKey(HashAlgorithmName.SHA256, key, derived, salt: [], purpose);
            return derived;
        }
    }

    /// <summary>Identifies the connection. Both ends derive the same value, and it is not secret.</summary>
    public ulong ConnectionId { get; }

    /// <summary>The connection's id in an encrypted datagram. Null for a plain one.</summary>
    public static ulong? ReadConnectionId(ReadOnlySpan<byte> dgram) =>
        dgram.Length > BodyOffset + TagLength && dgram[0] == Mark ? BinaryPrimitives.ReadUInt64LittleEndian(dgram[1..]) : null;

    public byte[] Encrypt(ReadOnlySpan<byte> dgram)
    {
        var bytes = new byte[BodyOffset + dgram.Length + TagLength];
        bytes[0] = Mark;
        BinaryPrimitives.WriteUInt64LittleEndian(bytes.AsSpan(1), ConnectionId);
        BinaryPrimitives.WriteUInt64LittleEndian(bytes.AsSpan(SequenceOffset), ++_sent);
        _sendCipher.Encrypt(NonceOf(bytes), dgram, bytes.AsSpan(BodyOffset, dgram.Length), bytes.AsSpan(BodyOffset + dgram.Length));
        return bytes;
    }

    /// <summary>Returns the length of the plaintext, or 0 if the datagram was forged, changed or replayed.</summary>
    public int Decrypt(ReadOnlySpan<byte> dgram, Span<byte> output)
    {
        if (ReadConnectionId(dgram) != ConnectionId)
            return 0;

        var body = dgram[BodyOffset..^TagLength];
        try
        {
            _receiveCipher.Decrypt(NonceOf(dgram), body, dgram[^TagLength..], output[..body.Length]);
        }
        catch (AuthenticationTagMismatchException)
        {
            return 0;
        }
        return _received.IsNew(BinaryPrimitives.ReadUInt64LittleEndian(dgram[SequenceOffset..])) ? body.Length : 0;
    }

    // 12 bytes that are unique for each key: the last bytes of the connection's id, and the sequence number.
    private static ReadOnlySpan<byte> NonceOf(ReadOnlySpan<byte> dgram) => dgram[(BodyOffset - 12)..BodyOffset];
}
