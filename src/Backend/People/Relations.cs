namespace Skirmish.Backend;

/// <summary>Unfollows and blocks players, lists a player's followers, and searches for players.</summary>
public static class Relations
{
    [RequestHandler(Msg.CSMsgID.ReqUnfollowPlayer)]
    public static Msg.CSRspUnFollowPlayer Unfollow(Player player, Msg.CSReqUnFollowPlayer request)
    {
        if (!player.Account.Follows.Remove(request.Id))
            throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);
        player.Login.Extra.FollowCnt--;
        if (player.Server.Store.Find<Account>(request.Id) is { } unfollowed)
            unfollowed.Login.Extra.FollowerCnt--;
        player.Server.Find(request.Id)?.Push(new Msg.CSNtfLostFollower { Id = player.Id });
        return new() { Id = request.Id };
    }

    [RequestHandler(Msg.CSMsgID.ReqFollowerList)]
    public static Msg.CSRspFollowerList List(Player player, Msg.CSReqFollowerList request)
    {
        var count = (int)Math.Min(request.Cnt, Tables.CommonCfgInfo.RelationReqMaxNum);
        var followers = player.Server.Store.ReadAll<Account>().Where(account => account.Record.Follows.Contains(player.Id))
            .Select(account => account.Id).Concat(player.Account.Neighbours);
        return new()
        {
            BeginIndex = request.BeginIndex,
            Followers = { Cards.Describe(player.Server, followers).Skip((int)request.BeginIndex).Take(count) },
        };
    }

    [RequestHandler(Msg.CSMsgID.ReqDefriend)]
    public static Msg.CSRspDefriend Block(Player player, Msg.CSReqDefriend request)
    {
        var blocked = (player.Login.DefriendList ??= new()).Ids;
        string[] newIds = [.. request.Ids.Except(blocked).Where(id => id != player.Id && Cards.Find(player.Server, id) != null)];
        if (blocked.Count + newIds.Length > Tables.CommonCfgInfo.DefriendCount + (Tables.GetVip(player.Login.Vip.Lvl)?.DefriendCount ?? 0))
            throw new RequestRejectedException(Msg.RESULT.FollowNumMaxLimit);
        blocked.Add(newIds);
        return new() { Ids = { newIds } };
    }

    [RequestHandler(Msg.CSMsgID.ReqDefriendCancel)]
    public static Msg.CSRspDefriendCancel Unblock(Player player, Msg.CSReqDefriendCancel request)
    {
        foreach (var id in request.Ids)
            player.Login.DefriendList?.Ids.Remove(id);
        return new() { Ids = { request.Ids } };
    }

    /// <summary>True if the player has blocked the other one.</summary>
    internal static bool Ignores(Msg.CSRspLogin login, string playerId) => login.DefriendList?.Ids.Contains(playerId) == true;

    /// <summary>Finds a player by id, or by the beginning of the name.</summary>
    [RequestHandler(Msg.CSMsgID.ReqPlayerDetailInfo)]
    public static Msg.CSRspPlayerDetailInfo Find(Player player, Msg.CSReqPlayerDetailInfo request)
    {
        var (server, searchText) = (player.Server, request.IdUsrName.Trim());
        var people = server.Store.ReadAll<Account>().Select(account => (account.Id, Name: account.Record.Login.UsrName))
            .Concat(Neighbours.Instance.People.Select(neighbour => (neighbour.Id, neighbour.Name)));
        var id = people.Where(person => person.Id == searchText
                || (searchText != "" && person.Name.StartsWith(searchText, StringComparison.OrdinalIgnoreCase)))
            .OrderBy(person => person.Id == searchText ? 0 : person.Name.Length).FirstOrDefault().Id
            ?? throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);
        return new() { Base = Cards.Describe(server, id), Stat = Cards.Find(server, id)!.Stat };
    }
}
