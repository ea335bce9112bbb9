using Google.Protobuf;

namespace Skirmish.Lobby;

/// <summary>
/// Requests data of many players at a time, without duplicates. Only one request runs at a time. Players whose data did not arrive
/// stay in the queue. If a request brought nothing at all, the queue is cleared: screens add the players again if they still need
/// them.
/// </summary>
/// <param name="interval">Seconds until the same players are requested again.</param>
internal sealed class CardRequests(double interval, Func<string[], IMessage> question)
{
    private readonly List<string> _ids = [];
    private double _lastTime = -interval;
    private string[] _asked = [];
    private bool _isAsking;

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
        if (_ids.Count > 0 && (Clock.RealTime - _lastTime > interval || _ids.Exists(id => !_asked.Contains(id))))
            AskNow();
    }

    /// <summary>Does not wait for the interval, but does wait for the reply to the last request.</summary>
    public void AskNow()
    {
        if (_ids.Count == 0 || _isAsking)
            return;
        (_isAsking, _lastTime) = (true, Clock.RealTime);
        string[] asked = _asked = [.. _ids.Take((int)Tables.CommonCfgInfo.RelationReqMaxNum)];
        Server.Fetch(question(asked), answered =>
        {
            _isAsking = false;
            if (!answered || asked.All(_ids.Contains))
                _ids.Clear();
        });
    }
}
