namespace Skirmish.Backend;

/// <summary>What players are doing at the moment. Neighbours are online at fixed hours.</summary>
public static class Presence
{
    [RequestHandler(Msg.CSMsgID.ReqPlayersStatusInfo)]
    public static Msg.CSRspPlayersStatusInfo GetStatus(Player player, Msg.CSReqPlayersStatusInfo request) => new()
    {
        Info = { request.Ids.Distinct().Select(id => Describe(player.Server, id)) },
    };

    private static Msg.CSDTPlayerStatusInfo Describe(GameServer server, string id)
    {
        var battle = Team.IsHuman(id) ? server.Matchmaking.SeatOf(id)?.Battle
            : server.Battles.Find(battle => !battle.IsOver && battle.Setup.Players.Any(player => player.Id == id));
        return new()
        {
            Id = id,
            MapId = battle?.Setup.MapId ?? 0,
            ApkVersion = Device.Version,
            PlayerStatus = IsOffline(server, id) ? Msg.PLAYERSTATUS.Offline
                : battle != null ? Msg.PLAYERSTATUS.Pvp
                : server.Teams.Of(id) != null ? Msg.PLAYERSTATUS.Team
                : Msg.PLAYERSTATUS.Hall,
        };
    }

    private static bool IsOffline(GameServer server, string id) => Neighbours.Instance.Find(id) is { } neighbour
        ? !neighbour.IsOnline(server.Calendar.Now) : Team.IsHuman(id) && server.Find(id) == null;
}
