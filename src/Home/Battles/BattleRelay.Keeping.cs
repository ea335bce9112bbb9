namespace Skirmish.Home;

/// <content>A battle outlives the program. When the house opens again, it goes on where it was.</content>
public sealed partial class BattleRelay
{
    // Of sequences, a second at most. What has been done since the last piece is lost when the program ends, chosen fighters too.
    private const int PieceLength = 20;

    // Seconds. Whoever was in it tries to come back all the time, and hears of a house that opens again sooner.
    private const double Unnoticed = 180;

    // Of sequences, when the house closed for long; 0 if it never did.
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

    // Nobody hears at once that the house is open again. Until he is back, what goes on without him is not held against him.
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
