namespace Skirmish.Backend;

/// <summary>
/// Clients that want to log in while the server is full. They are told their position, and logged in as soon as there is room.
/// </summary>
internal sealed class LoginQueue(GameServer server)
{
    private const int MaxLength = 30;

    // Also repeated if nothing has changed, so that players see that the server is alive.
    private const double NotifyIntervalSeconds = 10;

    private readonly List<(Peer Peer, CSTcpMsg Login)> _waiting = [];
    private bool _hasChanged;
    private double _lastNotified;

    public bool Contains(Peer peer) => _waiting.Exists(entry => entry.Peer == peer);

    /// <summary>Returns false if the queue is full. Otherwise the login request is answered later.</summary>
    public bool TryAdd(Peer peer, CSTcpMsg login)
    {
        _waiting.RemoveAll(entry => entry.Peer == peer);
        if (_waiting.Count >= MaxLength)
            return false;
        _waiting.Add((peer, login));
        return _hasChanged = true;
    }

    public void Update()
    {
        _hasChanged |= _waiting.RemoveAll(entry => !entry.Peer.IsOpen) > 0;

        // Not only the first one: a client on this machine may find room where others don't.
        foreach (var entry in _waiting.Where(entry => ConnectionLimits.HasRoom(entry.Peer.Socket, server.Players.Count())).ToList())
        {
            _hasChanged = _waiting.Remove(entry);
            entry.Peer.Reply(entry.Login);
        }
        if (!_hasChanged && Clock.RealTime - _lastNotified < NotifyIntervalSeconds)
            return;
        for (var i = 0; i < _waiting.Count; i++)
            _waiting[i].Peer.Send(Envelope.Wrap(new Msg.CSNtfWait { Count = (uint)i + 1 }));
        (_hasChanged, _lastNotified) = (false, Clock.RealTime);
    }
}
