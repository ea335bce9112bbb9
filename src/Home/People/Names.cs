namespace Skirmish.Home;

/// <summary>How players are called. No two in a house have the same name, neighbours included.</summary>
public static class Names
{
    // Each line of the file has the words for one place in a name.
    private static readonly Range WordsOfName = 1..4;

    [Answer(Msg.CSMsgID.ReqUsrnameSet)]
    public static Msg.CSRspUsrNameSet Choose(Player player, Msg.CSReqUsrNameSet ask)
    {
        var name = Words.Check(ask.UsrName, Tables.CommonCfgInfo.UsrNameMaxLen);
        if (!name.Any(char.IsLetter))
            throw new Refusal(Msg.RESULT.NoLvlname);
        if (IsTaken(player, name))
            throw new Refusal(Msg.RESULT.UsrnameUsed);

        // The first one is free, and from some number on they all cost the same.
        var count = player.Login.Extra.SetNameCount + 1;
        var prices = Tables.NamePrices.Datas.Last(row => row.Count <= count).Consumes;
        player.Pay(prices);
        (player.Login.UsrName, player.Login.Extra.SetNameCount) = (name, count);
        return new() { Count = count, UsrName = name, Consumes = { prices } };
    }

    [Answer(Msg.CSMsgID.ReqUsrnameRandom)]
    public static Msg.CSRspUsrNameRandom Suggest(Player player)
    {
        var words = ResUtility.ReadAssetText("txtres/RandomName.bin").Split('\n')[WordsOfName]
            .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        string name;
        do
            name = string.Concat(words.Select(choice => choice[Random.Shared.Next(choice.Length)]));
        while (IsTaken(player, name));
        return new() { UsrName = name };
    }

    private static bool IsTaken(Player player, string name) =>
        player.Home.Store.All<Account>().Where(account => account.Login.Id != player.Id).Select(account => account.Login.UsrName)
            .Concat(Neighbours.Instance.People.Select(neighbour => neighbour.Name))
            .Contains(name, StringComparer.OrdinalIgnoreCase);
}
