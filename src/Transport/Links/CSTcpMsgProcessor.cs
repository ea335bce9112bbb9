namespace Skirmish.Transport;

/// <summary>Writes messages to a stream, and puts them together again from the bytes that have arrived, without ever waiting.</summary>
public sealed class CSTcpMsgProcessor(BaseSocket socket)
{
    public readonly CsMsgCryptor Cryptor = new();

    /// <summary>Whoever sends more is cut off, deflated or not.</summary>
    public int LongestBody { get; init; } = CSTcpMsg.UnpackBufferLength;

    private Part _part;
    private CSTcpMsg _message = new();

    // The part being read: so much of it has come, so long it is.
    private byte[] _buffer = BufferAllocator.Alloc(1);
    private int _received;
    private int _length = 1;

    private enum Part { HeadLength, Head, Body }

    /// <summary>The next byte begins a message. Called for every new connection.</summary>
    public void Reset() => Expect(Part.HeadLength, 1);

    /// <summary>False when nothing could be written, without a key for one. A failure of the socket closes it.</summary>
    public bool Write(CSTcpMsg msg)
    {
        using var frame = new ByteBuffer(msg.LargestFrame);
        return msg.Pack(frame, Cryptor) is > 0 and var length && socket.Write(frame, 0, length);
    }

    public void Write(CSTcpMsg msg, Action<bool>? callback)
    {
        var frame = new ByteBuffer(msg.LargestFrame);
        var length = msg.Pack(frame, Cryptor);
        socket.AsyncWrite(frame, 0, length, written =>
        {
            frame.Dispose();
            callback?.Invoke(written == length);
        });
    }

    /// <summary>Null until a whole message is there. One that makes no sense closes the socket.</summary>
    public CSTcpMsg? Read()
    {
        try
        {
            while (IsPartComplete())
            {
                if (TakePart() is { } message)
                    return message;
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Unreadable.Note($"The connection is closed: {e.Message}");
            socket.Close(0);
        }
        return null;
    }

    private bool IsPartComplete()
    {
        _received += socket.TryRead(_buffer, _received, _length - _received);
        return _received == _length;
    }

    private CSTcpMsg? TakePart()
    {
        switch (_part)
        {
            case Part.HeadLength:
                Expect(Part.Head, _buffer[0]);
                return null;

            case Part.Head:
                _message = new();
                _message.UnpackHead(_buffer, 0, _length);
                if (_message.Head.BodyLen > LongestBody)
                    throw new InvalidDataException($"a body of {_message.Head.BodyLen} bytes");
                Expect(Part.Body, (int)_message.Head.BodyLen);
                return null;

            default:
                if (!_message.UnpackBody(_buffer, 0, _length, Cryptor, LongestBody))
                    throw new InvalidDataException("a body that cannot be read");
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
