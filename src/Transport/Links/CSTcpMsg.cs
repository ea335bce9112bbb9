using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Transport;

/// <summary>A message of a TCP link: a head, and the one of three bodies that the head's id selects.</summary>
/// <remarks>
/// On the wire: the head's length in one byte, the head, and the body, deflated where that saves something, then enciphered.
/// </remarks>
public sealed class CSTcpMsg
{
    /// <summary>Shorter bodies are never deflated.</summary>
    public const int BodyCompressThreshSize = 100;

    /// <summary>No honest body is longer, deflated or not.</summary>
    public const int UnpackBufferLength = 2_097_152;

    private const int IdsOfAType = 1000;
    private const int LongestHead = byte.MaxValue;

    // Deflating can make a body longer by this.
    private const int DeflateMargin = 1024;

    /// <param name="msg">Null when no reply came.</param>
    public delegate void Callback(CSTcpMsg? msg);

    public Msg.CSHead Head { get; private set; } = new();

    // A body has room for every message that there is, so only the one that is asked for is made.
    public Msg.CSReqBody Req { get => field ??= new(); private set; }
    public Msg.CSRspBody Rsp { get => field ??= new(); private set; }
    public Msg.CSNtfBody Ntf { get => field ??= new(); private set; }

    public CSTcpMsgType MessageType => ((int)Head.MsgId / IdsOfAType) switch
    {
        0 => CSTcpMsgType.Request,
        1 => CSTcpMsgType.Response,
        2 => CSTcpMsgType.Notify,
        _ => CSTcpMsgType.Invalid,
    };

    public IMessage? MessageBody => MessageType switch
    {
        CSTcpMsgType.Request => Req,
        CSTcpMsgType.Response => Rsp,
        CSTcpMsgType.Notify => Ntf,
        _ => null,
    };

    /// <summary>Room that is enough for the message's frame.</summary>
    public int LargestFrame => 1 + LongestHead + CsMsgCryptor.CipherLength(MessageBody?.CalculateSize() ?? 0);

    /// <summary>The id of the reply to a request.</summary>
    public static Msg.CSMsgID ReplyTo(Msg.CSMsgID request) => request + IdsOfAType;

    /// <summary>It answers the request of this number. A server that doesn't repeat numbers answers what was asked last.</summary>
    public bool Answers(uint seq) => Head.Seq == 0 || Head.Seq == seq;

    /// <summary>Writes the frame to the beginning of <paramref name="bytes"/> and returns its length, 0 for an id without a body.</summary>
    public int Pack(byte[] bytes, CsMsgCryptor cryptor)
    {
        if (MessageBody is not { } body)
            return 0;

        var length = body.CalculateSize();
        using var plain = new ByteBuffer(length);
        using var deflated = new ByteBuffer(length + DeflateMargin);
        body.WriteTo(plain.Buffer.AsSpan(0, length));

        var content = plain;
        Head.Compress = false;
        if (length >= BodyCompressThreshSize && Utility.ZlibCompress(plain, 0, length, deflated) is var size && size + 1 < length)
        {
            (content, length) = (deflated, size);
            Head.Compress = true;
        }

        Head.BodyLen = (uint)CsMsgCryptor.CipherLength(length);
        var headLength = Head.CalculateSize();
        bytes[0] = (byte)headLength;
        Head.WriteTo(bytes.AsSpan(1, headLength));
        var cipherLength = cryptor.Encrypt(content, 0, length, bytes, 1 + headLength);
        return cipherLength == 0 ? 0 : 1 + headLength + cipherLength;
    }

    public void UnpackHead(byte[] bytes, int offset, int length) =>
        Head = Wire.Parse<Msg.CSHead>(bytes.AsSpan(offset, length));

    /// <summary>False when the bytes hold no such body. An empty one is as good as any.</summary>
    /// <param name="longest">For one that was deflated: so few bytes can become so many.</param>
    public bool UnpackBody(byte[] bytes, int offset, int length, CsMsgCryptor cryptor, int longest = UnpackBufferLength)
    {
        if (length == 0)
            return true;

        using var plain = new ByteBuffer(length);
        using var inflated = new ByteBuffer(Head.Compress ? longest : 0);
        try
        {
            var size = cryptor.Decrypt(bytes, offset, length, plain, 0);
            var body = Head.Compress ? inflated.Buffer.AsSpan(0, Utility.ZlibDecompress(plain, 0, size, inflated)) : plain.Buffer.AsSpan(0, size);
            if (body.Length > longest)
                throw new InvalidDataException($"it is {body.Length} bytes long");
            TakeBody(body);
            return true;
        }
        catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException or ArgumentException)
        {
            Unreadable.Note($"Message {Head.MsgId} cannot be read: {e.Message}");
            return false;
        }
    }

    /// <summary>A whole frame at the beginning of <paramref name="bytes"/>.</summary>
    public bool Unpack(byte[] bytes, int length, CsMsgCryptor cryptor)
    {
        var bodyStart = 1 + bytes[0];
        UnpackHead(bytes, 1, bytes[0]);
        return UnpackBody(bytes, bodyStart, length - bodyStart, cryptor);
    }

    private void TakeBody(ReadOnlySpan<byte> bytes)
    {
        switch (MessageType)
        {
            case CSTcpMsgType.Request:
                Req = Wire.Parse<Msg.CSReqBody>(bytes);
                break;
            case CSTcpMsgType.Response:
                Rsp = Wire.Parse<Msg.CSRspBody>(bytes);
                break;
            case CSTcpMsgType.Notify:
                Ntf = Wire.Parse<Msg.CSNtfBody>(bytes);
                break;
        }
    }
}
