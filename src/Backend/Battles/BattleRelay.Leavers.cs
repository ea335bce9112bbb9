namespace Skirmish.Backend;

/// <content>In free-for-all battles, players who are out can leave and get their result before the battle ends.</content>
public sealed partial class BattleRelay
{
    private void OnPlayerOut(Msg.CSDTEscapeDeath finish)
    {
        if (_seats.Find(seat => seat.Data.Index == finish.PlayerIndex) is not { } seat)
            return;
        seat.Finish = finish;
        if (seat.IsConnected)
            _server.Pushes.Enqueue((seat.Peer!, Envelope.Wrap(new Msg.CSNtfEscapeDeath { EscapeDeath = finish })));
    }

    private void SettleLeavers()
    {
        foreach (var seat in _seats.Where(seat => seat is { IsSettled: false, IsConnected: false, Finish: not null }))
        {
            var camp = new Msg.CSDTCampData
            {
                Camp = seat.Data.Camp,
                WinType = Msg.WINTYPE.Fail,
                Rank = (uint)Setup.Players.Count - 1 - seat.Finish!.DeathIndex,

                // Players who are out may still have defeated others, as ghosts or with an earlier attack.
                PlayerStat = { _simulation!.GetStat(seat.Data.Index) },
            };
            Settle(seat, new() { Camp = { camp } });
        }
    }
}
