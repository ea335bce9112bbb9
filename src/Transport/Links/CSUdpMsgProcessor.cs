using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Transport;

/// <summary>
/// Writes and reads the battle's datagrams: the head's length in one byte, the head, and the enciphered body up to the end.
/// </summary>
public sealed class CSUdpMsgProcessor(BaseSocket socket)
{
    private const int LargestDgram = 65_536;

    // So many that make no sense are passed over; the next ones have to wait.
    private const int MostUnreadable = 1000;

    public readonly CsMsgCryptor Cryptor = new();

    // Used by one link at a time.
    private static readonly byte[] RecvBuffer = new byte[LargestDgram];
    private static readonly byte[] TempBuffer1 = new byte[LargestDgram];
    private static readonly byte[] TempBuffer2 = new byte[LargestDgram];

    private readonly Msg.ClientUdpHead _clientHead = new();

    /// <summary>The battle that every datagram is about.</summary>
    public uint PvpId { get => _clientHead.PvpId; set => _clientHead.PvpId = value; }

    public bool Write(Msg.ClientUdpBody msg)
    {
        var (headLength, bodyLength) = (_clientHead.CalculateSize(), msg.CalculateSize());
        if (1 + headLength + CsMsgCryptor.CipherLength(bodyLength) > LargestDgram)
        {
            Log.Warning($"A {msg.Type} of {bodyLength} bytes is too long for a datagram.");
            return false;
        }

        msg.WriteTo(TempBuffer1.AsSpan(0, bodyLength));
        TempBuffer2[0] = (byte)headLength;
        _clientHead.WriteTo(TempBuffer2.AsSpan(1, headLength));
        var length = Cryptor.Encrypt(TempBuffer1, 0, bodyLength, TempBuffer2, 1 + headLength);
        return length > 0 && socket.Write(TempBuffer2, 0, 1 + headLength + length);
    }

    /// <summary>The next datagram that was waiting and makes sense; null without one.</summary>
    public Msg.ServerUdpBody? Read()
    {
        for (var i = 0; i < MostUnreadable && socket.TryReadDgram(RecvBuffer, 0, LargestDgram) is > 0 and var length; i++)
        {
            try
            {
                return Unpack(length);
            }
            catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException or ArgumentException)
            {
                Unreadable.Note($"A datagram cannot be read: {e.Message}");
            }
        }
        return null;
    }

    private Msg.ServerUdpBody Unpack(int length)
    {
        var bodyStart = 1 + RecvBuffer[0];
        var head = Wire.Parse<Msg.ServerUdpHead>(RecvBuffer.AsSpan(1, bodyStart - 1));
        var size = Cryptor.Decrypt(RecvBuffer, bodyStart, length - bodyStart, TempBuffer1, 0);
        if (!head.Compress)
            return Wire.Parse<Msg.ServerUdpBody>(TempBuffer1.AsSpan(0, size));

        size = Utility.ZlibDecompress(TempBuffer1, 0, size, TempBuffer2);
        return Wire.Parse<Msg.ServerUdpBody>(TempBuffer2.AsSpan(0, size));
    }
}
