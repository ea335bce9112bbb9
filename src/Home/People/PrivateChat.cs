namespace Skirmish.Home;

/// <summary>Messages between two players. Neighbours answer after a while.</summary>
public static class PrivateChat
{
    private const int MostUnheard = 50;

    [Answer(Msg.CSMsgID.ReqChat)]
    public static void Say(Player player, Msg.CSReqChat ask)
    {
        var words = Words.Check(ask.Content, Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (words == "")
            throw new Refusal(Msg.RESULT.Fail);
        if (Neighbours.Instance.Find(ask.Id) is { } neighbour)
        {
            var (home, id) = (player.Home, player.Id);
            home.SmallTalk.Hear(id, neighbour, words, answer =>
                home.Find(id)?.Push(new Msg.CSNtfChat { Id = neighbour.Id, Content = answer }));
            return;
        }

        var other = player.Home.Store.Find<Account>(ask.Id) ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        if (Relations.Ignores(other.Login, player.Id))
            return;
        var line = new Msg.CSNtfChat { Id = player.Id, Content = words };
        if (player.Home.Find(ask.Id) is { } listener)
            listener.Push(line);
        else if (other.Unheard.Count < MostUnheard)
            other.Unheard.Add(line);
        else
            throw new Refusal(Msg.RESULT.NotFindPlayer);
    }

    /// <summary>Sends the messages that arrived while the player was offline.</summary>
    internal static void CatchUp(Player player)
    {
        foreach (var line in player.Account.Unheard)
            player.Push(line);
        player.Account.Unheard.Clear();
    }
}
