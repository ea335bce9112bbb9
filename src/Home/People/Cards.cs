namespace Skirmish.Home;

/// <summary>What players see of each other.</summary>
public static class Cards
{
    [Answer(Msg.CSMsgID.ReqPlayersBaseInfo)]
    public static Msg.CSRspPlayersBaseInfo Show(Player player, Msg.CSReqPlayersBaseInfo ask) => new()
    {
        Info = { ask.Ids.Select(player.Home.Store.Find<Account>).OfType<Account>().Select(Describe) },
    };

    [Answer(Msg.CSMsgID.ReqSign)]
    public static Msg.CSRspSign Sign(Player player, Msg.CSReqSign ask) =>
        new() { Content = player.Login.Sign = Words.Check(ask.Content, Tables.CommonCfgInfo.SignMsgMaxLen) };

    [Answer(Msg.CSMsgID.ReqFollowPlayer)]
    public static Msg.CSRspFollowPlayer Follow(Player player, Msg.CSReqFollowPlayer ask)
    {
        var other = player.Home.Store.Find<Account>(ask.Id) ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        if (player.Account.Follows.Count >= Tables.CommonCfgInfo.FollowMaxNum)
            throw new Refusal(Msg.RESULT.FollowNumMaxLimit);

        player.Account.Follows.Add(ask.Id);
        player.Login.Extra.FollowCnt++;
        other.Login.Extra.FollowerCnt++;
        player.Home.Find(ask.Id)?.Push(Msg.CSMsgID.NtfNewFollower, new() { NewFollower = new() { Id = player.Id } });
        return new() { FollowInfo = new() { Base = Describe(other), IsMutual = other.Follows.Contains(player.Id) } };
    }

    private static Msg.CSDTPlayerBaseInfo Describe(Account account) => new()
    {
        Id = account.Login.Id,
        UsrName = account.Login.UsrName,
        Lvl = account.Login.Base.Lvl,
        HeadPic = account.Login.Base.HeadPic,
        HeadPicFrame = account.Login.Base.HeadPicFrame,
        Sign = account.Login.Sign,
        Cup = account.Login.Stat.Cup,
        FollowCnt = account.Login.Extra.FollowCnt,
        FollowerCnt = account.Login.Extra.FollowerCnt,
    };
}
