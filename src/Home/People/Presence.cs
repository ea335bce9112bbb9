namespace Skirmish.Home;

/// <summary>What players are doing at the moment. Neighbours are online at fixed hours.</summary>
public static class Presence
{
    [Answer(Msg.CSMsgID.ReqPlayersStatusInfo)]
    public static Msg.CSRspPlayersStatusInfo GetStatus(Player player, Msg.CSReqPlayersStatusInfo request) => new()
    {
        Info = { request.Ids.Distinct().Select(id => Describe(player.Home, id)) },
    };

    private static Msg.CSDTPlayerStatusInfo Describe(HomeServer home, string id)
    {
        var battle = Team.IsHuman(id) ? home.Matching.SeatOf(id)?.Battle
            : home.Battles.Find(battle => !battle.IsOver && battle.Setup.Players.Any(player => player.Id == id));
        return new()
        {
            Id = id,
            MapId = battle?.Setup.MapId ?? 0,
            ApkVersion = Device.Version,
            PlayerStatus = IsAway(home, id) ? Msg.PLAYERSTATUS.Offline
                : battle != null ? Msg.PLAYERSTATUS.Pvp
                : home.Teams.Of(id) != null ? Msg.PLAYERSTATUS.Team
                : Msg.PLAYERSTATUS.Hall,
        };
    }

    private static bool IsAway(HomeServer home, string id) =>
        Neighbours.Instance.Find(id) is { } neighbour ? !neighbour.IsAbout(home.Calendar.Now) : Team.IsHuman(id) && home.Find(id) == null;
}
