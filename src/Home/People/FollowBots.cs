namespace Skirmish.Home;

/// <summary>Neighbours follow the players who follow them, one after the other.</summary>
public sealed class FollowBots(HomeServer home)
{
    private Interval _interval = new(seconds: 6);

    internal void Update()
    {
        if (!_interval.IsDue(home.Now))
            return;
        foreach (var player in home.Players.ToList())
        {
            if (player.Account.Follows.Except(player.Account.Neighbours).Select(Neighbours.Instance.Find)
                .FirstOrDefault(neighbour => neighbour?.IsAbout(home.Calendar.Now) == true) is { } neighbour)
                Follow(player, neighbour.Id);
        }
    }

    private void Follow(Player player, string neighbour)
    {
        player.Account.Neighbours.Add(neighbour);
        player.Login.Extra.FollowerCnt++;
        News.Notify(home, player.Id, neighbour, Msg.CIRCLENOTICE_TYPE.Follow);
        player.Push(new Msg.CSNtfNewFollower { Id = neighbour });
    }
}
