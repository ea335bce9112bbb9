namespace Skirmish.Transport;

/// <summary>Writes messages to a stream, and reassembles received ones without blocking.</summary>
public sealed class CSTcpMsgProcessor(BaseSocket socket)
{
    public readonly CsMsgCryptor Cryptor = new();

    /// <summary>Maximum length before and after decompression. The connection is closed if a message is longer.</summary>
    public int MaxBodyLength { get; init; } = CSTcpMsg.UnpackBufferLength;

    private Part _part;
    private CSTcpMsg _message = new();

    // Buffer for the current part, the number of its bytes received so far, and its length.
    private byte[] _buffer = BufferAllocator.Alloc(1);
    private int _received;
    private int _length = 1;

    private enum Part { HeadLength, Head, Body }

    /// <summary>Starts with a new message. Must be called for every new connection.</summary>
    public void Reset() => Expect(Part.HeadLength, 1);

    /// <summary>Returns false if the message could not be encrypted or sent. If sending fails, the socket is closed.</summary>
    public bool Write(CSTcpMsg msg)
    {
        using var frame = new ByteBuffer(msg.MaxFrameLength);
        return msg.Pack(frame, Cryptor) is > 0 and var length && socket.Write(frame, 0, length);
    }

    public void Write(CSTcpMsg msg, Action<bool>? callback)
    {
        var frame = new ByteBuffer(msg.MaxFrameLength);
        var length = msg.Pack(frame, Cryptor);
        socket.AsyncWrite(frame, 0, length, written =>
        {
            frame.Dispose();
            callback?.Invoke(written == length);
        });
    }

    /// <summary>Returns null until a complete message has arrived. An invalid message closes the socket.</summary>
    public CSTcpMsg? Read()
    {
        try
        {
            while (IsPartComplete())
            {
                if (HandlePart() is { } message)
                    return message;
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            InvalidMessageLog.Report($"Closed a connection that sent an invalid message: {e.Message}");
            socket.Close(0);
        }
        return null;
    }

    private bool IsPartComplete()
    {
        _received += socket.TryRead(_buffer, _received, _length - _received);
        return _received == _length;
    }

    private CSTcpMsg? HandlePart()
    {
        switch (_part)
        {
            case Part.HeadLength:
                Expect(Part.Head, _buffer[0]);
                return null;

            case Part.Head:
                _message = new();
                _message.UnpackHead(_buffer, 0, _length);
                if (_message.Head.BodyLen > MaxBodyLength)
                    throw new InvalidDataException($"a body of {_message.Head.BodyLen} bytes");
                Expect(Part.Body, (int)_message.Head.BodyLen);
                return null;

            default:
                if (!_message.UnpackBody(_buffer, 0, _length, Cryptor, MaxBodyLength))
                    throw new InvalidDataException("an invalid body");
                Reset();
                return _message;
        }
    }

    private void Expect(Part part, int length)
    {
        (_part, _length, _received) = (part, length, 0);
        if (_buffer.Length >= length)
            return;

        BufferAllocator.Free(_buffer);
        _buffer = BufferAllocator.Alloc(length);
    }
}
