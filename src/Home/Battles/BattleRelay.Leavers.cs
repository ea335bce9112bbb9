using Google.Protobuf;

namespace Skirmish.Home;

/// <content>Where everybody fights for himself, whoever is out need not wait for the others.</content>
public sealed partial class BattleRelay
{
    // Each machine tells of everybody who is out.
    private void NoteDeath(Seat reporter, Msg.CSDTEscapeDeath death)
    {
        if (_phase != Phase.Fight || death.PlayerStat == null || _seats.Find(seat => seat.Data.Index == death.PlayerIndex) is not { } seat)
            return;

        // Names are the server's business, and some are translated.
        (death.PlayerStat.Id, death.PlayerStat.UsrName) = (seat.Data.Id, seat.Data.UsrName);
        seat.Deaths.TryAdd(reporter, death);
    }

    private void SettleLeavers()
    {
        foreach (var seat in _seats.Where(seat => seat is { IsSettled: false, IsHere: false, Deaths.Count: > 0 }))
        {
            // What most machines say.
            var death = seat.Deaths.Values.GroupBy(death => death.ToByteString()).MaxBy(same => same.Count())!.First();
            var camp = new Msg.CSDTCampData { Camp = seat.Data.Camp, WinType = Msg.WINTYPE.Fail, PlayerStat = { death.PlayerStat } };
            camp.Rank = (uint)Math.Max(1, Setup.Players.Count - 1 - (long)death.DeathIndex);
            Settlement.Apply(_home, this, seat, new() { Camp = { camp } }, wasAway: false);
        }
    }
}
