using System.Net;

namespace Skirmish.Home;

/// <summary>
/// Sees to it that nobody who comes from another machine takes all the room or all the time. This machine is its owner's, and may do
/// as it likes.
/// </summary>
internal sealed class Visitors
{
    /// <summary>Connections at once from one machine: two games, each in a battle, and what is left of lines that broke.</summary>
    public const int MostLinks = 10;

    // Places in the house that only this machine takes.
    private const int OwnPlaces = 4;

    // New connections and new accounts of one machine: so many at once, and so many a second.
    private const double Knocks = 30;
    private const double KnockRate = 1;
    private const double Newcomers = 5;
    private const double NewcomerRate = 1 / 600.0;

    // The same for all machines together. Connections from where somebody has come in already don't count.
    private const double AllKnocks = 200;
    private const double AllKnockRate = 20;
    private const double AllNewcomers = 100;
    private const double AllNewcomerRate = 1 / 60.0;

    private const int MostKnown = 10_000;

    private readonly Dictionary<IPAddress, Visitor> _known = [];
    private readonly Allowance _knocks = new(AllKnocks, AllKnockRate);
    private readonly Allowance _newcomers = new(AllNewcomers, AllNewcomerRate);

    private sealed record Visitor(Allowance Knocks, Allowance Newcomers)
    {
        public bool IsFriend;
    }

    /// <param name="links">From there that are open already.</param>
    public bool MayEnter(TcpSocket socket, int links) =>
        socket.IsLocal || (links < MostLinks && Find(socket).Knocks.TryTake() && (IsFriend(socket) || _knocks.TryTake()));

    /// <summary>Somebody has come in from there. However many others knock, they don't keep him outside.</summary>
    public bool IsFriend(TcpSocket socket) => Find(socket).IsFriend;

    public void Welcome(TcpSocket socket) => Find(socket).IsFriend = true;

    /// <param name="players">Others who are in the house already.</param>
    public static bool HasPlace(TcpSocket socket, int players) =>
        players < HomeServer.MostPlayers - (socket.IsLocal ? 0 : OwnPlaces);

    public bool MayRegister(TcpSocket socket) => socket.IsLocal || (Find(socket).Newcomers.TryTake() && _newcomers.TryTake());

    private Visitor Find(TcpSocket socket)
    {
        if (_known.TryGetValue(socket.RemoteAddress!, out var visitor))
            return visitor;
        if (_known.Count >= MostKnown && _known.FirstOrDefault(known => !known.Value.IsFriend).Key is { } stranger)
            _known.Remove(stranger);
        return _known[socket.RemoteAddress!] = new(new(Knocks, KnockRate), new(Newcomers, NewcomerRate));
    }
}
