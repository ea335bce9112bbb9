namespace Skirmish.Home;

/// <summary>Who is where just now. Neighbours are at home whenever they are not asked out.</summary>
public static class Presence
{
    [Answer(Msg.CSMsgID.ReqPlayersStatusInfo)]
    public static Msg.CSRspPlayersStatusInfo Tell(Player player, Msg.CSReqPlayersStatusInfo ask) => new()
    {
        Info = { ask.Ids.Select(id => Describe(player.Home, id)) },
    };

    private static Msg.CSDTPlayerStatusInfo Describe(HomeServer home, string id)
    {
        var battle = home.Battles.Find(battle => !battle.IsOver && battle.Setup.Players.Any(player => player.Id == id));
        return new()
        {
            Id = id,
            MapId = battle?.Setup.MapId ?? 0,
            ApkVersion = Device.Version,
            PlayerStatus = Team.IsPerson(id) && home.Find(id) == null ? Msg.PLAYERSTATUS.Offline
                : battle != null ? Msg.PLAYERSTATUS.Pvp
                : home.Teams.Of(id) != null ? Msg.PLAYERSTATUS.Team
                : Msg.PLAYERSTATUS.Hall,
        };
    }
}
