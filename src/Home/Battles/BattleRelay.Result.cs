using Google.Protobuf;

namespace Skirmish.Home;

/// <content>How it ended.</content>
public sealed partial class BattleRelay
{
    // Seconds from the first report until nobody else is waited for.
    private const double ReportPatience = 5;

    private readonly HashSet<(Seat Reporter, uint Player)> _finishes = [];
    private double _firstReport = double.MaxValue;

    /// <summary>What most machines say; null before the end.</summary>
    public Msg.CSReqPvpEnd? Result { get; private set; }

    /// <summary>How many other ends were reported. There is none as long as all machines simulate alike.</summary>
    public int Divergences { get; private set; }

    internal void TakeReport(Seat seat, Msg.CSReqPvpEnd report)
    {
        // Names are the server's business, and some are translated.
        foreach (var stat in report.CampResult?.Camp.SelectMany(camp => camp.PlayerStat) ?? [])
            stat.UsrName = Setup.Players.FirstOrDefault(player => player.Id == stat.Id)?.UsrName ?? "";
        seat.Report ??= report;
        _firstReport = Math.Min(_firstReport, Clock.RealTime);
    }

    /// <summary>
    /// A player is out. He is told as soon as his own machine says so, or most of all: one that has gone astray hears it that way.
    /// </summary>
    internal void TakeFinish(Seat reporter, Msg.CSDTEscapeDeath finish)
    {
        NoteDeath(reporter, finish);
        if (_seats.Find(seat => seat.Data.Index == finish.PlayerIndex) is not { } player
            || _finishes.Contains((player, finish.PlayerIndex)) || !_finishes.Add((reporter, finish.PlayerIndex)))
            return;

        var isSure = reporter == player || 2 * _finishes.Count(report => report.Player == finish.PlayerIndex) > _seats.Count;
        if (isSure && player.IsHere)
            _home.Pushes.Enqueue((player.Peer!, Msg.CSMsgID.NtfEscapeDeath, new() { EscapeDeath = new() { EscapeDeath = finish } }));
    }

    private void SettleWhenReported()
    {
        var missing = _seats.Exists(seat => seat is { Report: null, IsHere: true });
        if (_firstReport == double.MaxValue || missing && Clock.RealTime - _firstReport < ReportPatience)
            return;

        var reports = _seats.Select(seat => seat.Report).OfType<Msg.CSReqPvpEnd>().Where(report => report.CampResult != null);
        var ends = reports.GroupBy(report => report.CampResult.ToByteString()).ToList();
        Enter(Phase.Over);
        if (ends.Count == 0)
            return;

        Result = ends.MaxBy(end => end.Count())!.First();
        Divergences = ends.Count - 1;
        if (Divergences > 0)
            Log.Error($"Battle {Id} on map {Setup.MapId} ended in {ends.Count} ways.");
        Tell(Msg.CSMsgID.NtfPvpEnd, new() { PvpEnd = new() { PvpId = Id, CampResult = Result.CampResult } });
        foreach (var seat in _seats.Where(seat => !seat.IsSettled))
            Settlement.Apply(_home, this, seat, Result.CampResult, wasAway: seat.IsReplaced);
        _home.Records.Save(this);
    }
}
