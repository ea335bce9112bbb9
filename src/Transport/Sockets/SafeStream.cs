using System.Net.Security;
using System.Net.Sockets;

namespace Skirmish.Transport;

/// <summary>
/// TLS over a connected socket, so that nobody on the way can read or change anything. It is polled like the socket itself: other
/// threads do the sums, and never the one that asks.
/// </summary>
internal sealed class SafeStream : IDisposable
{
    // What one record of TLS holds.
    private readonly byte[] _inbox = new byte[16_384];
    private readonly SslStream _stream;
    private int _start;
    private int _end;
    private Task<int>? _reading;
    private Task _writing;

    private SafeStream(Socket socket, Func<SslStream, Task> greet)
    {
        socket.Blocking = true;
        _stream = new(new NetworkStream(socket));
        _writing = Greeting = Task.Run(() => greet(_stream));
    }

    /// <summary>Fails when the other end is not who it should be.</summary>
    public Task Greeting { get; }

    /// <summary>What was given to <see cref="Write"/> is still needed there.</summary>
    public bool IsWriting => !_writing.IsCompleted;

    /// <summary>False once the other end has closed the stream, and all that it said before is read.</summary>
    public bool IsOpen => !_writing.IsFaulted && (HasSomething() || _reading is not { IsCompleted: true });

    public static SafeStream ToGuest(Socket socket, SslStreamCertificateContext certificate) => new(socket, stream =>
        stream.AuthenticateAsServerAsync(new SslServerAuthenticationOptions { ServerCertificateContext = certificate }));

    public static SafeStream ToServer(Socket socket, byte[] certificate) => new(socket, stream =>
        stream.AuthenticateAsClientAsync(new SslClientAuthenticationOptions
        {
            TargetHost = "",
            CertificateChainPolicy = new() { DisableCertificateDownloads = true },
            RemoteCertificateValidationCallback = (_, shown, _, _) =>
                shown != null && ServerCertificate.DigestOf(shown).AsSpan().SequenceEqual(certificate),
        }));

    /// <summary>At most this much of what has arrived.</summary>
    public int Read(Span<byte> bytes)
    {
        var count = 0;
        while (count < bytes.Length && HasSomething())
        {
            var part = Math.Min(bytes.Length - count, _end - _start);
            _inbox.AsSpan(_start, part).CopyTo(bytes[count..]);
            (_start, count) = (_start + part, count + part);
        }
        return count;
    }

    public void Write(ReadOnlyMemory<byte> bytes) => _writing = _stream.WriteAsync(bytes).AsTask();

    public void Dispose() => _stream.Dispose();

    private bool HasSomething()
    {
        if (_start < _end)
            return true;
        if (!Greeting.IsCompletedSuccessfully)
            return false;
        _reading ??= _stream.ReadAsync(_inbox).AsTask();
        if (!_reading.IsCompletedSuccessfully || _reading.Result == 0)
            return false;
        (_start, _end, _reading) = (0, _reading.Result, null);
        return true;
    }
}
