using Google.Protobuf;

namespace Skirmish.Home;

/// <content>Where everybody fights for himself, whoever is out need not wait for the others.</content>
public sealed partial class BattleRelay
{
    /// <summary>Each machine tells of everybody who is out. One that has gone astray hears it from the others that way.</summary>
    internal void TakeFinish(Seat reporter, Msg.CSDTEscapeDeath finish)
    {
        var seat = _seats.Find(seat => seat.Data.Index == finish.PlayerIndex);
        if (_phase != Phase.Fight || finish.PlayerStat == null || seat == null)
            return;

        // Names are the server's business, and some are translated.
        (finish.PlayerStat.Id, finish.PlayerStat.UsrName) = (seat.Data.Id, seat.Data.UsrName);
        var wasOut = IsOut(seat);
        seat.Deaths.TryAdd(reporter, finish);
        if (!wasOut && IsOut(seat) && seat.IsHere)
            _home.Pushes.Enqueue((seat.Peer!, Envelope.Put(new Msg.CSNtfEscapeDeath { EscapeDeath = finish })));
    }

    // His own machine says so, or most do.
    private bool IsOut(Seat seat) => seat.Deaths.ContainsKey(seat) || 2 * seat.Deaths.Count > _seats.Count;

    private void SettleLeavers()
    {
        foreach (var seat in _seats.Where(seat => seat is { IsSettled: false, IsHere: false } && IsOut(seat)))
        {
            // What most machines say.
            var death = seat.Deaths.Values.GroupBy(death => death.ToByteString()).MaxBy(same => same.Count())!.First();
            var camp = new Msg.CSDTCampData { Camp = seat.Data.Camp, WinType = Msg.WINTYPE.Fail, PlayerStat = { death.PlayerStat } };
            camp.Rank = (uint)Math.Max(1, Setup.Players.Count - 1 - (long)death.DeathIndex);
            Settle(seat, new() { Camp = { camp } }, wasAway: false);
        }
    }
}
