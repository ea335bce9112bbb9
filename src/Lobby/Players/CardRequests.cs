using Google.Protobuf;

namespace Skirmish.Lobby;

/// <summary>
/// Players of whom something is to be asked, without repeats. They are asked about many at a time, one such question after the
/// other and not too often. Whoever is not answered stays, but for a question that nothing came of: screens ask again for what
/// they miss.
/// </summary>
/// <param name="interval">Seconds between two questions.</param>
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

    /// <summary>Once a frame. Nobody waits who was not in the last question.</summary>
    public void Update()
    {
        if (_ids.Count > 0 && (Clock.RealTime - _lastTime > interval || _ids.Exists(id => !_asked.Contains(id))))
            AskNow();
    }

    /// <summary>It need not be time again, but the last question must be over.</summary>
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
