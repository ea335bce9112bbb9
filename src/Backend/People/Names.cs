namespace Skirmish.Backend;

/// <summary>The names of players. They are unique on the server, and differ from those of the neighbours.</summary>
public static class Names
{
    [RequestHandler(Msg.CSMsgID.ReqUsrnameSet)]
    public static Msg.CSRspUsrNameSet Choose(Player player, Msg.CSReqUsrNameSet request)
    {
        var name = TextRules.Check(request.UsrName, Tables.CommonCfgInfo.UsrNameMaxLen);
        if (!TextRules.HasLetter(name))
            throw new RequestRejectedException(Msg.RESULT.NoLvlname);
        if (IsTaken(player, name))
            throw new RequestRejectedException(Msg.RESULT.UsrnameUsed);

        var count = player.Login.Extra.SetNameCount + 1;
        var prices = Tables.GetNamePrice(count);
        player.Pay(prices);
        (player.Login.UsrName, player.Login.Extra.SetNameCount) = (name, count);
        return new() { Count = count, UsrName = name, Consumes = { prices } };
    }

    [RequestHandler(Msg.CSMsgID.ReqUsrnameRandom)]
    public static Msg.CSRspUsrNameRandom Suggest(Player player)
    {
        string name;
        do
            name = RandomRoleName.GetOneRandomName();
        while (IsTaken(player, name));
        return new() { UsrName = name };
    }

    private static bool IsTaken(Player player, string name) =>
        player.Server.Store.ReadAll<Account>().Where(account => account.Id != player.Id).Select(account => account.Record.Login.UsrName)
            .Concat(Neighbours.Instance.People.Select(neighbour => neighbour.Name))
            .Any(taken => TextRules.LookAlike(taken, name));
}
