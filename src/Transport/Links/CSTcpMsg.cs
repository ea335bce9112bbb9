using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Transport;

/// <summary>A message of a TCP connection: a header, and one of three bodies. The message id in the header decides which.</summary>
/// <remarks>
/// Wire format: the header's length in one byte, the header, and the body, which is compressed if that makes it shorter, and then
/// encrypted.
/// </remarks>
public sealed class CSTcpMsg
{
    /// <summary>Shorter bodies are never compressed.</summary>
    public const int BodyCompressThreshSize = 100;

    /// <summary>Limit for the body's length, before and after decompression.</summary>
    public const int UnpackBufferLength = 2_097_152;

    private const int IdsPerType = 1000;
    private const int MaxHeadLength = byte.MaxValue;

    // Compression can make incompressible data this much longer.
    private const int DeflateMargin = 1024;

    /// <param name="msg">Null if no reply was received.</param>
    public delegate void Callback(CSTcpMsg? msg);

    public Msg.CSHead Head { get; private set; } = new();

    // Created on first use, because a body has a field for every message type.
    public Msg.CSReqBody Req { get => field ??= new(); private set; }
    public Msg.CSRspBody Rsp { get => field ??= new(); private set; }
    public Msg.CSNtfBody Ntf { get => field ??= new(); private set; }

    public CSTcpMsgType MessageType => ((int)Head.MsgId / IdsPerType) switch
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

    /// <summary>Upper limit for the length of the packed message, to allocate its buffer.</summary>
    public int MaxFrameLength => 1 + MaxHeadLength + CsMsgCryptor.CipherLength(MessageBody?.CalculateSize() ?? 0);

    public static Msg.CSMsgID ReplyTo(Msg.CSMsgID request) => request + IdsPerType;

    /// <summary>
    /// True if this is the reply to the request with this sequence number. A reply with the number 0 comes from a server that does not
    /// return them, and belongs to the latest request.
    /// </summary>
    public bool IsReplyTo(uint seq) => Head.Seq == 0 || Head.Seq == seq;

    /// <summary>
    /// Writes the packed message to the start of <paramref name="bytes"/> and returns its length. Returns 0 if the message id is invalid or
    /// the encryption fails.
    /// </summary>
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

    /// <summary>Returns false if the body cannot be decrypted or parsed. An empty body is valid.</summary>
    /// <param name="maxLength">Maximum length after decompression, as a protection against decompression bombs.</param>
    public bool UnpackBody(byte[] bytes, int offset, int length, CsMsgCryptor cryptor, int maxLength = UnpackBufferLength)
    {
        if (length == 0)
            return true;

        using var plain = new ByteBuffer(length);
        using var inflated = new ByteBuffer(Head.Compress ? maxLength : 0);
        try
        {
            var size = cryptor.Decrypt(bytes, offset, length, plain, 0);
            var body = Head.Compress
                ? inflated.Buffer.AsSpan(0, Utility.ZlibDecompress(plain, 0, size, inflated)) : plain.Buffer.AsSpan(0, size);
            if (body.Length > maxLength)
                throw new InvalidDataException($"the body has {body.Length} bytes");
            ParseBody(body);
            return true;
        }
        catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException or ArgumentException)
        {
            InvalidMessageLog.Report($"Invalid message {Head.MsgId}: {e.Message}");
            return false;
        }
    }

    /// <summary>Reads a complete packed message from the start of <paramref name="bytes"/>.</summary>
    public bool Unpack(byte[] bytes, int length, CsMsgCryptor cryptor)
    {
        var bodyStart = 1 + bytes[0];
        UnpackHead(bytes, 1, bytes[0]);
        return UnpackBody(bytes, bodyStart, length - bodyStart, cryptor);
    }

    private void ParseBody(ReadOnlySpan<byte> bytes)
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
