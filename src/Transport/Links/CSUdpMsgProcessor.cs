using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Transport;

/// <summary>
/// Writes and reads the datagrams of a battle. Wire format: the header's length in one byte, the header, and the encrypted body.
/// </summary>
public sealed class CSUdpMsgProcessor(BaseSocket socket)
{
    private const int MaxDgramBytes = 65_536;

    // The maximum number of invalid datagrams that one call skips, so that a flood cannot block the frame.
    private const int MaxSkippedPerRead = 1000;

    public readonly CsMsgCryptor Cryptor = new();

    // Shared by all connections, because they are only used on the main thread.
    private static readonly byte[] RecvBuffer = new byte[MaxDgramBytes];
    private static readonly byte[] PlainBuffer = new byte[MaxDgramBytes];
    private static readonly byte[] OutputBuffer = new byte[MaxDgramBytes];

    private readonly Msg.ClientUdpHead _clientHead = new();

    /// <summary>The battle's id, sent with every datagram.</summary>
    public uint PvpId { get => _clientHead.PvpId; set => _clientHead.PvpId = value; }

    public bool Write(Msg.ClientUdpBody msg)
    {
        var (headLength, bodyLength) = (_clientHead.CalculateSize(), msg.CalculateSize());
        if (1 + headLength + CsMsgCryptor.CipherLength(bodyLength) > MaxDgramBytes)
        {
            Log.Warning($"A {msg.Type} of {bodyLength} bytes is too long for a datagram.");
            return false;
        }

        msg.WriteTo(PlainBuffer.AsSpan(0, bodyLength));
        OutputBuffer[0] = (byte)headLength;
        _clientHead.WriteTo(OutputBuffer.AsSpan(1, headLength));
        var length = Cryptor.Encrypt(PlainBuffer, 0, bodyLength, OutputBuffer, 1 + headLength);
        return length > 0 && socket.Write(OutputBuffer, 0, 1 + headLength + length);
    }

    /// <summary>Returns the next valid datagram, or null if none is waiting.</summary>
    public Msg.ServerUdpBody? Read()
    {
        for (var i = 0; i < MaxSkippedPerRead && socket.TryReadDgram(RecvBuffer, 0, MaxDgramBytes) is > 0 and var length; i++)
        {
            try
            {
                return Unpack(length);
            }
            catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException or ArgumentException)
            {
                InvalidMessageLog.Report($"Invalid datagram: {e.Message}");
            }
        }
        return null;
    }

    private Msg.ServerUdpBody Unpack(int length)
    {
        var bodyStart = 1 + RecvBuffer[0];
        var head = Wire.Parse<Msg.ServerUdpHead>(RecvBuffer.AsSpan(1, bodyStart - 1));
        var size = Cryptor.Decrypt(RecvBuffer, bodyStart, length - bodyStart, PlainBuffer, 0);
        if (!head.Compress)
            return Wire.Parse<Msg.ServerUdpBody>(PlainBuffer.AsSpan(0, size));

        size = Utility.ZlibDecompress(PlainBuffer, 0, size, OutputBuffer);
        return Wire.Parse<Msg.ServerUdpBody>(OutputBuffer.AsSpan(0, size));
    }
}
