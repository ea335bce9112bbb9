namespace Skirmish.Backend;

/// <content>Ends the battle and collects its result.</content>
public sealed partial class BattleRelay
{
    // Seconds to wait for clients whose simulation lags behind the server's.
    private const double ReportTimeout = 5;

    /// <summary>The battle in the server's simulation. Null before it starts.</summary>
    public GameContext? Battle => _simulation?.Battle;

    /// <summary>The result of the server's simulation. Null before the end.</summary>
    public Msg.CSReqPvpEnd? Result => _simulation?.Result;

    /// <summary>The number of clients whose simulation had another result. 0 as long as the simulation is deterministic.</summary>
    public int Divergences { get; private set; }

    /// <summary>Ends the battle for all players with the next sequence, as if its time was up.</summary>
    public void EndNow() =>
        _nextSequence.PlayerSeq.Add(new Msg.PlayerSeq { SeqData = { new Msg.SeqData { Type = Msg.SEQTYPE.GametimeMax } } });

    /// <summary>Called when a client's simulation has ended. Its result is only used to detect divergences.</summary>
    internal void OnReport(Seat seat, Msg.CSReqPvpEnd report)
    {
        if (Result == null || report.CampResult == null)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        SetPlayerData(report.CampResult);
        seat.Report = report;
    }

    // Clients may have other names, because some are translated, and do not know which players are simulated.
    private void SetPlayerData(Msg.CSDTPvpCampResult result)
    {
        foreach (var stat in result.Camp.SelectMany(camp => camp.PlayerStat))
        {
            var player = Setup.Players.FirstOrDefault(player => player.Id == stat.Id);
            (stat.UsrName, stat.IsRobot) = (player?.UsrName ?? "", player is not { IsRobot: false });
        }
    }

    private void SettleWhenReported()
    {
        if (Result == null)
            _endTime = _time;
        else if (_time - _endTime > ReportTimeout || _seats.TrueForAll(seat => !seat.IsConnected || seat.Report != null))
            Settle(Result.CampResult);
    }

    private void Settle(Msg.CSDTPvpCampResult result)
    {
        SetPlayerData(result);
        SetPhase(Phase.Over);
        Divergences = _seats.Count(seat => seat.Report != null && !seat.Report.CampResult.Equals(result));
        if (Divergences > 0)
            Log.Error($"Battle {Id} on map {Setup.MapId} had another result on {Divergences} clients.");
        NotifyAll(new Msg.CSNtfPvpEnd { PvpId = Id, CampResult = result });
        _server.SendPushes();
        foreach (var seat in _seats.Where(seat => !seat.IsSettled))
            Settle(seat, result);
        _server.Replays.Save(this, kept: Board.FindReplays(_server));
        DeleteSaved();
    }

    private void RefundTickets()
    {
        var tickets = Setup.Mode.Price.Select(price => new Msg.Award { Type = price.Type, Para = { price.Para } }).ToList();
        foreach (var seat in _seats.Where(seat => tickets.Count > 0 && !seat.IsSettled))
            _server.PendingResults.Apply(() => Mail.Send(
                _server, _server.Store.Get<Account>(seat.Data.Id), "A battle without an end",
                "It had to be called off. Here is your ticket.", tickets));
    }

    private void Settle(Seat seat, Msg.CSDTPvpCampResult result)
    {
        seat.IsSettled = true;
        var wasAway = _simulation!.WasAway(seat.Data.Index, CountExcusedFrames(seat));
        _server.PendingResults.Apply(() =>
        {
            _server.Store.Get<RunningBattle>($"{Id}").Settled.Add(seat.Data.Id);
            Settlement.Save(_server, seat, result, wasAway);
        });
    }
}
