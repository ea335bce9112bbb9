namespace Skirmish.Backend;

/// <summary>Neighbours follow the players who follow them, one after the other.</summary>
public sealed class FollowBots(GameServer server)
{
    private Interval _interval = new(seconds: 6);

    internal void Update()
    {
        if (!_interval.IsDue(server.Now))
            return;
        foreach (var player in server.Players.ToList())
        {
            if (player.Account.Follows.Except(player.Account.Neighbours).Select(Neighbours.Instance.Find)
                .FirstOrDefault(neighbour => neighbour?.IsOnline(server.Calendar.Now) == true) is { } neighbour)
                Follow(player, neighbour.Id);
        }
    }

    private void Follow(Player player, string neighbourId)
    {
        player.Account.Neighbours.Add(neighbourId);
        player.Login.Extra.FollowerCnt++;
        News.Notify(server, player.Id, neighbourId, Msg.CIRCLENOTICE_TYPE.Follow);
        player.Push(new Msg.CSNtfNewFollower { Id = neighbourId });
    }
}
