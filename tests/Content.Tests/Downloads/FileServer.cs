using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Skirmish.Content.Tests;

/// <summary>
/// A local file server for tests. The path determines its behaviour: <c>ok</c>, <c>missing</c>, <c>stall</c>, <c>stall-half</c>,
/// <c>break-off</c> and <c>huge</c>.
/// </summary>
internal sealed class FileServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource _end = new();
    private readonly List<string> _requests = [];

    public FileServer()
    {
        _listener.Start();
        _ = Accept();
    }

    public string Address => $"http://{_listener.LocalEndpoint}";

    /// <summary>The requested paths in order.</summary>
    public string[] Requests
    {
        get
        {
            lock (_requests)
                return [.. _requests];
        }
    }

    public void Dispose()
    {
        _end.Cancel();
        _listener.Dispose();
        _end.Dispose();
    }

    private async Task Accept()
    {
        try
        {
            while (true)
                _ = Respond(await _listener.AcceptTcpClientAsync(_end.Token), _end.Token);
        }
        catch (OperationCanceledException)
        {
        }
    }

    private async Task Respond(TcpClient client, CancellationToken end)
    {
        using var _ = client;
        await using var stream = client.GetStream();
        using var reader = new StreamReader(stream);
        var path = (await reader.ReadLineAsync(end))!.Split(' ')[1];
        lock (_requests)
            _requests.Add(path);
        while (await reader.ReadLineAsync(end) is { Length: > 0 }) ;

        var behaviour = path.Split('/')[1];
        if (behaviour == "stall")
            await Task.Delay(Timeout.Infinite, end);

        var status = behaviour == "missing" ? "404 Not Found" : "200 OK";
        var length = behaviour == "huge" ? 1 << 30 : behaviour is "break-off" or "stall-half" ? path.Length + 100 : path.Length;
        await stream.WriteAsync(
            Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {length}\r\nConnection: close\r\n\r\n{path}"), end);
        if (behaviour == "stall-half")
            await Task.Delay(Timeout.Infinite, end);
    }
}
