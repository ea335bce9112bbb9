using Google.Protobuf;

namespace Skirmish.Home;

/// <content>How it ended.</content>
public sealed partial class BattleRelay
{
    // Seconds for those whose machines are behind the others.
    private const double ReportPatience = 5;

    // Until then too few had seen the end.
    private double _openUntil;

    /// <summary>What most machines say; null before the end.</summary>
    public Msg.CSReqPvpEnd? Result { get; private set; }

    /// <summary>How many other ends were reported. There is none as long as all machines simulate alike.</summary>
    public int Divergences { get; private set; }

    internal void TakeReport(Seat seat, Msg.CSReqPvpEnd report)
    {
        var stats = report.CampResult?.Camp.SelectMany(camp => camp.PlayerStat).ToList() ?? [];
        if (_phase != Phase.Fight || !_seats.TrueForAll(seat => stats.Exists(stat => stat.Id == seat.Data.Id)))
            throw new Refusal(Msg.RESULT.Fail);

        // Names are the server's business, and some are translated.
        foreach (var stat in stats)
            stat.UsrName = Setup.Players.FirstOrDefault(player => player.Id == stat.Id)?.UsrName ?? "";
        seat.Report ??= report;
    }

    // A single machine that has gone astray does not end it for the others.
    private void SettleWhenReported()
    {
        var reports = _seats.Select(seat => seat.Report).OfType<Msg.CSReqPvpEnd>().ToList();
        var missing = _seats.Count(seat => seat is { Report: null, IsHere: true });
        if (reports.Count == 0 || missing > reports.Count)
            _openUntil = Clock.RealTime;
        else if (missing == 0 || Clock.RealTime - _openUntil > ReportPatience)
            Settle(reports);
    }

    private void Settle(List<Msg.CSReqPvpEnd> reports)
    {
        var ends = reports.GroupBy(report => report.CampResult.ToByteString()).ToList();
        Enter(Phase.Over);
        Result = ends.MaxBy(end => end.Count())!.First();
        Divergences = ends.Count - 1;
        if (Divergences > 0)
            Log.Error($"Battle {Id} on map {Setup.MapId} ended in {ends.Count} ways.");
        Tell(new Msg.CSNtfPvpEnd { PvpId = Id, CampResult = Result.CampResult });
        _home.SendPushes();
        foreach (var seat in _seats.Where(seat => !seat.IsSettled))
            Settle(seat, Result.CampResult, wasAway: seat.IsReplaced);
        _home.Records.Save(this);
    }

    private void Settle(Seat seat, Msg.CSDTPvpCampResult result, bool wasAway) =>
        _home.Ledger.Book(() => Settlement.Apply(_home, this, seat, result, wasAway));
}
