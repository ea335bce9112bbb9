using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using System.Web;

namespace Skirmish.Backend;

/// <summary>
/// A small HTTP server in place of a content delivery network (CDN): it serves the files of a folder, and accepts feedback.
/// </summary>
internal sealed class FileServer : IDisposable
{
    private const int MaxRequestBytes = 16_384;
    private const int MaxConnections = 32;
    private const string HeaderEnd = "\r\n\r\n";
    private const string ContentLength = "Content-Length: ";
    private const double TimeoutSeconds = 30;

    private readonly DirectoryInfo _folder;
    private readonly FeedbackInbox _feedback;
    private readonly SslStreamCertificateContext? _certificate;
    private readonly Socket _listener;
    private readonly List<Connection> _connections = [];

    /// <param name="address">If its port is in use, any other one is taken.</param>
    public FileServer(DirectoryInfo folder, IPEndPoint address, FeedbackInbox feedback, SslStreamCertificateContext? certificate)
    {
        (_folder, _feedback, _certificate) = (folder, feedback, certificate);
        try
        {
            _listener = Listeners.Listen(address);
        }
        catch (SocketException) when (address.Port != 0)
        {
            _listener = Listeners.Listen(new(address.Address, 0));
        }
    }

    private sealed record Connection(TcpSocket Socket, byte[] Request, double Opened)
    {
        public int Length;
        public bool Answered;
    }

    public int Port => ((IPEndPoint)_listener.LocalEndPoint!).Port;

    public void Update()
    {
        for (var i = 0; i < MaxConnections && TcpSocket.Accept(_listener, _certificate) is { } socket; i++)
            AddConnection(socket);
        foreach (var connection in _connections)
            Serve(connection);
        _connections.RemoveAll(connection => connection.Socket.State != SocketState.Connected);
    }

    public void Dispose()
    {
        foreach (var connection in _connections)
            connection.Socket.Dispose();
        _listener.Dispose();
    }

    // If the server is full, the oldest connection without a request is closed.
    private void AddConnection(TcpSocket socket)
    {
        if (!socket.IsOnThisMachine
            && _connections.Count(other => other.Socket.RemoteAddress!.Equals(socket.RemoteAddress)) >= ConnectionLimits.MaxPerMachine)
        {
            socket.Close(0);
            return;
        }
        _connections.Add(new(socket, new byte[MaxRequestBytes], Clock.RealTime));
        if (_connections.Count <= MaxConnections)
            return;
        var idle = _connections.Find(other => !other.Answered)!;
        idle.Socket.Close(0);
        _connections.Remove(idle);
    }

    private void Serve(Connection connection)
    {
        var socket = connection.Socket;
        socket.Update();
        if (!connection.Answered
            && socket.TryRead(connection.Request, connection.Length, MaxRequestBytes - connection.Length) is > 0 and var count)
        {
            connection.Length += count;
            var request = Encoding.ASCII.GetString(connection.Request, 0, connection.Length);
            if (request.Split(HeaderEnd, 2) is [var header, var form] && form.Length >= LengthOf(header))
                Respond(connection, header, form);
        }

        var isDone = connection.Answered && socket.Unsent == 0;
        if (isDone || socket.State != SocketState.Connected || Clock.RealTime - connection.Opened > TimeoutSeconds)
            socket.Close(0);
    }

    private void Respond(Connection connection, string header, string form)
    {
        connection.Answered = true;
        var body = header.Split(' ') switch
        {
            ["GET", ['/', .. var name], ..] => Read(name),
            ["POST", var path, ..] => _feedback.Handle(path, HttpUtility.ParseQueryString(form)),
            _ => null,
        };
        var status = body != null ? "200 OK" : "404 Not Found";
        var responseHeader = $"HTTP/1.1 {status}\r\n{ContentLength}{body?.Length ?? 0}\r\nConnection: close{HeaderEnd}";
        byte[] response = [.. Encoding.ASCII.GetBytes(responseHeader), .. body ?? []];
        connection.Socket.WriteLater(response, 0, response.Length);
    }

    private byte[]? Read(string name) => Utility.PathBelow(_folder.FullName, name) is not { } file ? null
        : Utility.TryReadAllBytes(file) ?? Package.ReadBytes($"art/Network/{Path.GetFileNameWithoutExtension(file)}");

    private static int LengthOf(string header) =>
        header.Split("\r\n").FirstOrDefault(line => line.StartsWith(ContentLength, StringComparison.OrdinalIgnoreCase)) is { } line
        && int.TryParse(line[ContentLength.Length..], out var length) ? length : 0;
}
