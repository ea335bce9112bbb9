namespace Skirmish.Home;

/// <summary>Who follows and who blocks whom.</summary>
public static class Relations
{
    [Answer(Msg.CSMsgID.ReqUnfollowPlayer)]
    public static Msg.CSRspUnFollowPlayer Unfollow(Player player, Msg.CSReqUnFollowPlayer ask)
    {
        if (!player.Account.Follows.Remove(ask.Id))
            throw new Refusal(Msg.RESULT.NotFindPlayer);
        player.Login.Extra.FollowCnt--;
        if (player.Home.Store.Find<Account>(ask.Id) is { } other)
            other.Login.Extra.FollowerCnt--;
        player.Home.Find(ask.Id)?.Push(new Msg.CSNtfLostFollower { Id = player.Id });
        return new() { Id = ask.Id };
    }

    [Answer(Msg.CSMsgID.ReqFollowerList)]
    public static Msg.CSRspFollowerList List(Player player, Msg.CSReqFollowerList ask)
    {
        var count = (int)Math.Min(ask.Cnt, Tables.CommonCfgInfo.RelationReqMaxNum);
        var followers = player.Home.Store.Look<Account>().Where(account => account.Record.Follows.Contains(player.Id))
            .Select(account => account.Id).Concat(player.Account.Neighbours);
        return new()
        {
            BeginIndex = ask.BeginIndex,
            Followers = { Cards.Describe(player.Home, followers).Skip((int)ask.BeginIndex).Take(count) },
        };
    }

    [Answer(Msg.CSMsgID.ReqDefriend)]
    public static Msg.CSRspDefriend Block(Player player, Msg.CSReqDefriend ask)
    {
        var blocked = (player.Login.DefriendList ??= new()).Ids;
        string[] others = [.. ask.Ids.Except(blocked).Where(id => id != player.Id && Cards.Find(player.Home, id) != null)];
        if (blocked.Count + others.Length > Tables.CommonCfgInfo.DefriendCount + (Tables.GetVip(player.Login.Vip.Lvl)?.DefriendCount ?? 0))
            throw new Refusal(Msg.RESULT.FollowNumMaxLimit);
        blocked.Add(others);
        return new() { Ids = { others } };
    }

    [Answer(Msg.CSMsgID.ReqDefriendCancel)]
    public static Msg.CSRspDefriendCancel Forgive(Player player, Msg.CSReqDefriendCancel ask)
    {
        foreach (var id in ask.Ids)
            player.Login.DefriendList?.Ids.Remove(id);
        return new() { Ids = { ask.Ids } };
    }

    /// <summary>True if the player has blocked the other one.</summary>
    internal static bool Ignores(Msg.CSRspLogin login, string who) => login.DefriendList?.Ids.Contains(who) == true;

    /// <summary>Finds a player by id, or by the beginning of the name.</summary>
    [Answer(Msg.CSMsgID.ReqPlayerDetailInfo)]
    public static Msg.CSRspPlayerDetailInfo Find(Player player, Msg.CSReqPlayerDetailInfo ask)
    {
        var (home, wanted) = (player.Home, ask.IdUsrName.Trim());
        var people = home.Store.Look<Account>().Select(account => (account.Id, Name: account.Record.Login.UsrName))
            .Concat(Neighbours.Instance.People.Select(neighbour => (neighbour.Id, neighbour.Name)));
        var id = people.Where(one => one.Id == wanted || (wanted != "" && one.Name.StartsWith(wanted, StringComparison.OrdinalIgnoreCase)))
            .OrderBy(one => one.Id == wanted ? 0 : one.Name.Length).FirstOrDefault().Id ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        return new() { Base = Cards.Describe(home, id), Stat = Cards.Find(home, id)!.Stat };
    }
}
