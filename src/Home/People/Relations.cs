namespace Skirmish.Home;

/// <summary>Who follows and who blocks whom.</summary>
public static class Relations
{
    [Answer(Msg.CSMsgID.ReqUnfollowPlayer)]
    public static Msg.CSRspUnFollowPlayer Unfollow(Player player, Msg.CSReqUnFollowPlayer request)
    {
        if (!player.Account.Follows.Remove(request.Id))
            throw new Refusal(Msg.RESULT.NotFindPlayer);
        player.Login.Extra.FollowCnt--;
        if (player.Home.Store.Find<Account>(request.Id) is { } other)
            other.Login.Extra.FollowerCnt--;
        player.Home.Find(request.Id)?.Push(new Msg.CSNtfLostFollower { Id = player.Id });
        return new() { Id = request.Id };
    }

    [Answer(Msg.CSMsgID.ReqFollowerList)]
    public static Msg.CSRspFollowerList List(Player player, Msg.CSReqFollowerList request)
    {
        var count = (int)Math.Min(request.Cnt, Tables.CommonCfgInfo.RelationReqMaxNum);
        var followers = player.Home.Store.Look<Account>().Where(account => account.Record.Follows.Contains(player.Id))
            .Select(account => account.Id).Concat(player.Account.Neighbours);
        return new()
        {
            BeginIndex = request.BeginIndex,
            Followers = { Cards.Describe(player.Home, followers).Skip((int)request.BeginIndex).Take(count) },
        };
    }

    [Answer(Msg.CSMsgID.ReqDefriend)]
    public static Msg.CSRspDefriend Block(Player player, Msg.CSReqDefriend request)
    {
        var blocked = (player.Login.DefriendList ??= new()).Ids;
        string[] others = [.. request.Ids.Except(blocked).Where(id => id != player.Id && Cards.Find(player.Home, id) != null)];
        if (blocked.Count + others.Length > Tables.CommonCfgInfo.DefriendCount + (Tables.GetVip(player.Login.Vip.Lvl)?.DefriendCount ?? 0))
            throw new Refusal(Msg.RESULT.FollowNumMaxLimit);
        blocked.Add(others);
        return new() { Ids = { others } };
    }

    [Answer(Msg.CSMsgID.ReqDefriendCancel)]
    public static Msg.CSRspDefriendCancel Unblock(Player player, Msg.CSReqDefriendCancel request)
    {
        foreach (var id in request.Ids)
            player.Login.DefriendList?.Ids.Remove(id);
        return new() { Ids = { request.Ids } };
    }

    /// <summary>True if the player has blocked the other one.</summary>
    internal static bool Ignores(Msg.CSRspLogin login, string playerId) => login.DefriendList?.Ids.Contains(playerId) == true;

    /// <summary>Finds a player by id, or by the beginning of the name.</summary>
    [Answer(Msg.CSMsgID.ReqPlayerDetailInfo)]
    public static Msg.CSRspPlayerDetailInfo Find(Player player, Msg.CSReqPlayerDetailInfo request)
    {
        var (home, wanted) = (player.Home, request.IdUsrName.Trim());
        var people = home.Store.Look<Account>().Select(account => (account.Id, Name: account.Record.Login.UsrName))
            .Concat(Neighbours.Instance.People.Select(neighbour => (neighbour.Id, neighbour.Name)));
        var id = people.Where(one => one.Id == wanted || (wanted != "" && one.Name.StartsWith(wanted, StringComparison.OrdinalIgnoreCase)))
            .OrderBy(one => one.Id == wanted ? 0 : one.Name.Length).FirstOrDefault().Id ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        return new() { Base = Cards.Describe(home, id), Stat = Cards.Find(home, id)!.Stat };
    }
}
