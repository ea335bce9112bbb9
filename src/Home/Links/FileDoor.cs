using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using System.Web;

namespace Skirmish.Home;

/// <summary>Gives out the files below a folder as a content network does, and hands forms to the desk.</summary>
internal sealed class FileDoor : IDisposable
{
    private const int LongestQuestion = 16_384;
    private const int MostGuests = 32;
    private const string HeadEnd = "\r\n\r\n";
    private const string LengthLine = "Content-Length: ";

    // Seconds.
    private const double Patience = 30;

    private readonly DirectoryInfo _folder;
    private readonly Desk _desk;
    private readonly SslStreamCertificateContext? _certificate;
    private readonly Socket _door;
    private readonly List<Guest> _guests = [];

    public FileDoor(DirectoryInfo folder, IPAddress address, Desk desk, SslStreamCertificateContext? certificate)
    {
        (_folder, _desk, _certificate) = (folder, desk, certificate);
        _door = Doors.Listen(new(address, 0));
    }

    private sealed record Guest(TcpSocket Socket, byte[] Question, double Since)
    {
        public int Length;
        public bool Answered;
    }

    public int Port => ((IPEndPoint)_door.LocalEndPoint!).Port;

    public void Update()
    {
        for (var i = 0; i < MostGuests && TcpSocket.Accept(_door, _certificate) is { } socket; i++)
            Admit(socket);
        foreach (var guest in _guests)
            Serve(guest);
        _guests.RemoveAll(guest => guest.Socket.State != SocketState.Connected);
    }

    public void Dispose()
    {
        foreach (var guest in _guests)
            guest.Socket.Dispose();
        _door.Dispose();
    }

    // When all places are taken, whoever has stood there for longest without a question makes room.
    private void Admit(TcpSocket socket)
    {
        if (!socket.IsOnThisMachine && _guests.Count(guest => guest.Socket.RemoteAddress!.Equals(socket.RemoteAddress)) >= Visitors.MostLinks)
        {
            socket.Close(0);
            return;
        }
        _guests.Add(new(socket, new byte[LongestQuestion], Clock.RealTime));
        if (_guests.Count <= MostGuests)
            return;
        var silent = _guests.Find(guest => !guest.Answered)!;
        silent.Socket.Close(0);
        _guests.Remove(silent);
    }

    private void Serve(Guest guest)
    {
        var socket = guest.Socket;
        socket.Update();
        if (!guest.Answered && socket.TryRead(guest.Question, guest.Length, LongestQuestion - guest.Length) is > 0 and var more)
        {
            guest.Length += more;
            var question = Encoding.ASCII.GetString(guest.Question, 0, guest.Length);
            if (question.Split(HeadEnd, 2) is [var head, var form] && form.Length >= LengthOf(head))
                Answer(guest, head, form);
        }

        var isDone = guest.Answered && socket.Unsent == 0;
        if (isDone || socket.State != SocketState.Connected || Clock.RealTime - guest.Since > Patience)
            socket.Close(0);
    }

    private void Answer(Guest guest, string head, string form)
    {
        guest.Answered = true;
        var body = head.Split(' ') switch
        {
            ["GET", ['/', .. var name], ..] => Read(name),
            ["POST", var path, ..] => _desk.Take(path, HttpUtility.ParseQueryString(form)),
            _ => null,
        };
        var state = body != null ? "200 OK" : "404 Not Found";
        var answer = $"HTTP/1.1 {state}\r\n{LengthLine}{body?.Length ?? 0}\r\nConnection: close{HeadEnd}";
        byte[] reply = [.. Encoding.ASCII.GetBytes(answer), .. body ?? []];
        guest.Socket.WriteLater(reply, 0, reply.Length);
    }

    private byte[]? Read(string name) => Utility.PathBelow(_folder.FullName, name) is not { } file ? null
        : Utility.SafeReadAllBytes(file) ?? Package.ReadBytes($"art/Network/{Path.GetFileNameWithoutExtension(file)}");

    private static int LengthOf(string head) =>
        head.Split("\r\n").FirstOrDefault(line => line.StartsWith(LengthLine, StringComparison.OrdinalIgnoreCase)) is { } line
        && int.TryParse(line[LengthLine.Length..], out var length) ? length : 0;
}
