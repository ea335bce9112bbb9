using System.Net.Security;
using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>
/// TLS on a connected socket. It is polled like the socket itself: encryption runs on other threads, and no call blocks.
/// </summary>
internal sealed class TlsStream : IDisposable
{
    // Maximum size of a TLS record.
    private readonly byte[] _received = new byte[16_384];
    private readonly SslStream _stream;
    private int _start;
    private int _end;
    private Task<int>? _reading;
    private Task _writing;

    private TlsStream(Socket socket, Func<SslStream, Task> handshake)
    {
        socket.Blocking = true;
        _stream = new(new NetworkStream(socket));
        _writing = Handshake = Task.Run(() => handshake(_stream));
    }

    /// <summary>Completes after the TLS handshake. Fails if the server's certificate is not the expected one.</summary>
    public Task Handshake { get; }

    /// <summary>True while the buffer given to <see cref="Write"/> is still in use.</summary>
    public bool IsWriting => !_writing.IsCompleted;

    /// <summary>False after the other end has closed the stream and all received data has been read.</summary>
    public bool IsOpen => !_writing.IsFaulted && (HasData() || _reading is not { IsCompleted: true });

    public static TlsStream ToClient(Socket socket, SslStreamCertificateContext certificate) => new(socket, stream =>
        stream.AuthenticateAsServerAsync(new SslServerAuthenticationOptions { ServerCertificateContext = certificate }));

    public static TlsStream ToServer(Socket socket, byte[] expectedDigest) => new(socket, stream =>
        stream.AuthenticateAsClientAsync(new SslClientAuthenticationOptions
        {
            TargetHost = "",
            CertificateChainPolicy = new() { DisableCertificateDownloads = true },
            RemoteCertificateValidationCallback = (_, certificate, _, _) =>
                certificate != null && ServerCertificate.DigestOf(certificate).AsSpan().SequenceEqual(expectedDigest),
        }));

    /// <summary>
    /// Reads up to the length of <paramref name="bytes"/> from the received data, and returns the number of bytes.
    /// </summary>
    public int Read(Span<byte> bytes)
    {
        var count = 0;
        while (count < bytes.Length && HasData())
        {
            var chunkLength = Math.Min(bytes.Length - count, _end - _start);
            _received.AsSpan(_start, chunkLength).CopyTo(bytes[count..]);
            (_start, count) = (_start + chunkLength, count + chunkLength);
        }
        return count;
    }

    public void Write(ReadOnlyMemory<byte> bytes) => _writing = _stream.WriteAsync(bytes).AsTask();

    public void Dispose() => _stream.Dispose();

    private bool HasData()
    {
        if (_start < _end)
            return true;
        if (!Handshake.IsCompletedSuccessfully)
            return false;
        _reading ??= _stream.ReadAsync(_received).AsTask();
        if (!_reading.IsCompletedSuccessfully || _reading.Result == 0)
            return false;
        (_start, _end, _reading) = (0, _reading.Result, null);
        return true;
    }
}
