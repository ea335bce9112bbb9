using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Skirmish.Home;

/// <summary>Gives out the files below a folder as a content network does, by "GET" and nothing else.</summary>
internal sealed class FileDoor : IDisposable
{
    private const int LongestQuestion = 2048;
    private const int MostGuests = 32;

    // Seconds. While all places are taken, others wait outside.
    private const double Patience = 30;

    private readonly DirectoryInfo _folder;
    private readonly Socket _door;
    private readonly List<Guest> _guests = [];

    public FileDoor(DirectoryInfo folder, IPAddress address)
    {
        _folder = folder;
        _door = HomeServer.Listen(new(address, 0));
    }

    private sealed record Guest(TcpSocket Socket, byte[] Question, double Since)
    {
        public int Length;
        public bool Answered;
    }

    public int Port => ((IPEndPoint)_door.LocalEndPoint!).Port;

    public void Update()
    {
        while (_guests.Count < MostGuests && TcpSocket.Accept(_door) is { } socket)
            _guests.Add(new(socket, new byte[LongestQuestion], Clock.RealTime));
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

    private void Serve(Guest guest)
    {
        var socket = guest.Socket;
        socket.Update();
        if (!guest.Answered)
        {
            guest.Length += socket.TryRead(guest.Question, guest.Length, LongestQuestion - guest.Length);
            var question = Encoding.ASCII.GetString(guest.Question, 0, guest.Length);
            if (question.Contains("\r\n\r\n"))
                Answer(guest, question);
        }

        var isDone = guest.Answered && socket.Unsent == 0;
        if (isDone || Clock.RealTime - guest.Since > Patience)
            socket.Close(0);
    }

    private void Answer(Guest guest, string question)
    {
        guest.Answered = true;
        var file = question.Split(' ') is ["GET", ['/', .. var name], ..] ? Utility.PathBelow(_folder.FullName, name) : null;
        var body = file == null ? null : Utility.SafeReadAllBytes(file) ?? Package.ReadBytes($"art/Network/{Path.GetFileNameWithoutExtension(file)}");
        var state = body != null ? "200 OK" : "404 Not Found";
        var head = $"HTTP/1.1 {state}\r\nContent-Length: {body?.Length ?? 0}\r\nConnection: close\r\n\r\n";
        byte[] reply = [.. Encoding.ASCII.GetBytes(head), .. body ?? []];
        guest.Socket.WriteLater(reply, 0, reply.Length);
    }
}
