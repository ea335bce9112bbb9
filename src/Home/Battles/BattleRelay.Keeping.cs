namespace Skirmish.Home;

/// <content>Saves running battles, so that they continue after a restart of the server.</content>
public sealed partial class BattleRelay
{
    // At most one second. Commands that are newer than the last fragment are lost when the program ends, including the choice of fighters.
    private const int PieceLength = 20;

    // Clients keep trying to reconnect, and notice a restart within this time. After a longer downtime the players have to come back by
    // themselves.
    private const double Unnoticed = 180;

    // The number of sequences before a long downtime. 0 if there was none.
    private int _closing;

    internal BattleRelay(HomeServer home, RunningBattle kept) : this(home, kept.Setup)
    {
        while (home.Store.Find<Msg.CSDTPvpVideoFragment>(PieceId(_sequences.Count)) is { } piece)
            _sequences.AddRange(piece.Seqs);
        foreach (var seat in _seats)
            seat.IsSettled = kept.Settled.Contains(seat.Data.Id);
        if (_sequences.Count > 0)
            (_phase, _phaseStart) = (Phase.Fight, -_sequences.Count * MsPerSequence / 1000.0);
    }

    private void NoteClosing()
    {
        if (_home.Now - Setup.CreateTime - (_time - _phaseStart) > Unnoticed)
            _closing = _sequences.Count;
    }

    // Players do not know when the server is back after a long downtime. Their absence until they return is not counted.
    private int CountExcused(Seat seat) => _closing == 0 ? 0 : (seat.FirstSequence ?? _sequences.Count) - _closing;

    private string PieceId(int start) => $"{Id}.{start}";

    private void Keep() => _home.Ledger.Book(() => _home.Store.Get<RunningBattle>($"{Id}").Setup = Setup);

    private void KeepPiece()
    {
        var start = _sequences.Count - PieceLength;
        var piece = _sequences.GetRange(start, PieceLength);
        _home.Ledger.Book(() => _home.Store.Get<Msg.CSDTPvpVideoFragment>(PieceId(start)).Seqs.Add(piece));
    }

    private void Forget()
    {
        Dispose();
        _home.Ledger.Book(() =>
        {
            var kept = _home.Store.Get<RunningBattle>($"{Id}");
            kept.Setup = null;
            kept.Settled.Clear();
            for (var start = 0; _home.Store.Find<Msg.CSDTPvpVideoFragment>(PieceId(start)) is { } piece;)
            {
                start += piece.Seqs.Count;
                piece.Seqs.Clear();
            }
        });
    }
}
