using Google.Protobuf;

namespace Skirmish.Lobby;

/// <summary>
/// Requests data of many players at a time, without duplicates. Only one request runs at a time. Players whose data did not arrive
/// stay in the queue. If a request brought nothing at all, the queue is cleared: screens add the players again if they still need
/// them.
/// </summary>
/// <param name="interval">Seconds until the same players are requested again.</param>
internal sealed class PlayerInfoRequests(double interval, Func<string[], IMessage> createRequest)
{
    private readonly List<string> _ids = [];
    private double _lastTime = -interval;
    private string[] _requested = [];
    private bool _isPending;

    public void Add(string? id)
    {
        if (!string.IsNullOrEmpty(id) && !RobotId.Is(id) && !_ids.Contains(id))
            _ids.Add(id);
    }

    public bool Contains(string id) => _ids.Contains(id);

    public void Remove(string id) => _ids.Remove(id);

    public void Clear() => _ids.Clear();

    /// <summary>Called every frame. Players who were not in the last request do not wait for the interval.</summary>
    public void Update()
    {
        if (_ids.Count > 0 && (Clock.RealTime - _lastTime > interval || _ids.Exists(id => !_requested.Contains(id))))
            SendNow();
    }

    /// <summary>Does not wait for the interval, but does wait for the reply to the last request.</summary>
    public void SendNow()
    {
        if (_ids.Count == 0 || _isPending)
            return;
        (_isPending, _lastTime) = (true, Clock.RealTime);
        string[] requested = _requested = [.. _ids.Take((int)Tables.CommonCfgInfo.RelationReqMaxNum)];
        Server.Fetch(createRequest(requested), hasReply =>
        {
            _isPending = false;
            if (!hasReply || requested.All(_ids.Contains))
                _ids.Clear();
        });
    }
}
