namespace Skirmish.Home;

/// <summary>Whoever finds the house full waits in front of it, is told how many are before him, and comes in when somebody leaves.</summary>
internal sealed class Gate(HomeServer home)
{
    private const int Longest = 30;

    // Seconds. Whoever hears nothing for much longer doubts that somebody is there.
    private const double Pause = 10;

    private readonly List<(Peer Peer, CSTcpMsg SignIn)> _waiting = [];
    private bool _hasMoved;
    private double _lastTold;

    public bool Has(Peer peer) => _waiting.Exists(one => one.Peer == peer);

    /// <summary>False when it is too long. His sign-in is answered when it is his turn.</summary>
    public bool TryJoin(Peer peer, CSTcpMsg signIn)
    {
        _waiting.RemoveAll(one => one.Peer == peer);
        if (_waiting.Count >= Longest)
            return false;
        _waiting.Add((peer, signIn));
        return _hasMoved = true;
    }

    public void Update()
    {
        _hasMoved |= _waiting.RemoveAll(one => !one.Peer.IsOpen) > 0;

        // The owner has places of his own, and need not wait for the others.
        foreach (var one in _waiting.Where(one => Visitors.HasPlace(one.Peer.Socket, home.Players.Count())).ToList())
        {
            _hasMoved = _waiting.Remove(one);
            one.Peer.Reply(one.SignIn);
        }
        if (!_hasMoved && Clock.RealTime - _lastTold < Pause)
            return;
        for (var i = 0; i < _waiting.Count; i++)
            _waiting[i].Peer.Send(Envelope.Put(new Msg.CSNtfWait { Count = (uint)i + 1 }));
        (_hasMoved, _lastTold) = (false, Clock.RealTime);
    }
}
