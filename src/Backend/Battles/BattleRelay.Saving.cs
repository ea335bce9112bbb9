namespace Skirmish.Backend;

/// <content>Saves running battles, so that they continue after a restart of the server.</content>
public sealed partial class BattleRelay
{
    // The number of sequences that are saved together, at most one second of the battle. Each contains the commands of one frame. Newer
    // commands are lost when the program ends, including the choice of fighters.
    private const int FragmentLength = 20;

    // Seconds. After a longer downtime, players may have stopped waiting for the server, and have to log in again themselves.
    private const double LongDowntime = 180;

    // The number of sequences before a long downtime. 0 if there was none.
    private int _sequencesBeforeDowntime;

    internal BattleRelay(GameServer server, RunningBattle saved) : this(server, saved.Setup)
    {
        while (server.Store.Find<Msg.CSDTPvpVideoFragment>(FragmentId(_sequences.Count)) is { } fragment)
            _sequences.AddRange(fragment.Seqs);
        foreach (var seat in _seats)
            seat.IsSettled = saved.Settled.Contains(seat.Data.Id);
        if (_sequences.Count > 0)
            (_phase, _phaseStart) = (Phase.Running, -_sequences.Count * MsPerSequence / 1000.0);
    }

    private void DetectLongDowntime()
    {
        if (_server.Now - Setup.CreateTime - (_time - _phaseStart) > LongDowntime)
            _sequencesBeforeDowntime = _sequences.Count;
    }

    // Players do not know when the server is back after a long downtime, so their absence until they return is not counted.
    private int CountExcusedFrames(Seat seat) => _sequencesBeforeDowntime == 0 ? 0
        : (seat.FirstSequence ?? _sequences.Count) - _sequencesBeforeDowntime;

    private string FragmentId(int start) => $"{Id}.{start}";

    private void Save() => _server.PendingResults.Apply(() => _server.Store.Get<RunningBattle>($"{Id}").Setup = Setup);

    private void SaveFragment()
    {
        var start = _sequences.Count - FragmentLength;
        var fragment = _sequences.GetRange(start, FragmentLength);
        _server.PendingResults.Apply(() => _server.Store.Get<Msg.CSDTPvpVideoFragment>(FragmentId(start)).Seqs.Add(fragment));
    }

    private void DeleteSaved()
    {
        Dispose();
        _server.PendingResults.Apply(() =>
        {
            var saved = _server.Store.Get<RunningBattle>($"{Id}");
            saved.Setup = null;
            saved.Settled.Clear();
            for (var start = 0; _server.Store.Find<Msg.CSDTPvpVideoFragment>(FragmentId(start)) is { } fragment;)
            {
                start += fragment.Seqs.Count;
                fragment.Seqs.Clear();
            }
        });
    }
}
