namespace Skirmish.Home;

/// <content>How it ended.</content>
public sealed partial class BattleRelay
{
    // Seconds for those whose machines are behind the house.
    private const double EndPatience = 5;

    /// <summary>As the house sees it; null before it begins.</summary>
    public GameContext? Battle => _judge?.Battle;

    /// <summary>The same, at its end; null before.</summary>
    public Msg.CSReqPvpEnd? Result => _judge?.End;

    /// <summary>How many machines have seen another end. There is none as long as all simulate alike.</summary>
    public int Divergences { get; private set; }

    /// <summary>It ends for all, wherever it stands.</summary>
    public void EndNow() =>
        _next.PlayerSeq.Add(new Msg.PlayerSeq { SeqData = { new Msg.SeqData { Type = Msg.SEQTYPE.GametimeMax } } });

    /// <summary>Somebody's machine has come to the end. What it says of that only shows whether it has gone astray.</summary>
    internal void TakeReport(Seat seat, Msg.CSReqPvpEnd report)
    {
        if (Result == null || report.CampResult == null)
            throw new Refusal(Msg.RESULT.Fail);
        PutNames(report.CampResult);
        seat.Report = report;
    }

    // Names are the server's business, and some are translated.
    private void PutNames(Msg.CSDTPvpCampResult result)
    {
        foreach (var stat in result.Camp.SelectMany(camp => camp.PlayerStat))
            stat.UsrName = Setup.Players.FirstOrDefault(player => player.Id == stat.Id)?.UsrName ?? "";
    }

    private void SettleWhenSeen()
    {
        if (Result == null)
            _endTime = _time;
        else if (_time - _endTime > EndPatience || _seats.TrueForAll(seat => !seat.IsHere || seat.Report != null))
            Settle(Result.CampResult);
    }

    private void Settle(Msg.CSDTPvpCampResult result)
    {
        PutNames(result);
        Enter(Phase.Over);
        Divergences = _seats.Count(seat => seat.Report != null && !seat.Report.CampResult.Equals(result));
        if (Divergences > 0)
            Log.Error($"Battle {Id} on map {Setup.MapId} ended otherwise for {Divergences}.");
        Tell(new Msg.CSNtfPvpEnd { PvpId = Id, CampResult = result });
        _home.SendPushes();
        foreach (var seat in _seats.Where(seat => !seat.IsSettled))
            Settle(seat, result);
        _home.Records.Save(this);
        Forget();
    }

    private void GiveBackTickets()
    {
        var tickets = Setup.Mode.Price.Select(price => new Msg.Award { Type = price.Type, Para = { price.Para } }).ToList();
        foreach (var seat in _seats.Where(seat => tickets.Count > 0 && !seat.IsSettled))
            _home.Ledger.Book(() => Post.Send(
                _home, _home.Store.Get<Account>(seat.Data.Id), "A battle without an end", "It had to be called off. Here is your ticket.", tickets));
    }

    private void Settle(Seat seat, Msg.CSDTPvpCampResult result)
    {
        seat.IsSettled = true;
        var wasAway = _judge!.WasAway(seat.Data.Index, CountExcused(seat));
        _home.Ledger.Book(() =>
        {
            _home.Store.Get<RunningBattle>($"{Id}").Settled.Add(seat.Data.Id);
            Settlement.Apply(_home, seat, result, wasAway);
        });
    }
}
