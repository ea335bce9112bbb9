namespace Skirmish.Home;

/// <summary>Messages between two players. Neighbours answer after a while.</summary>
public static class PrivateChat
{
    private const int MaxUnread = 50;

    [Answer(Msg.CSMsgID.ReqChat)]
    public static void Say(Player player, Msg.CSReqChat request)
    {
        var words = TextRules.Check(request.Content, Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (words == "")
            throw new Refusal(Msg.RESULT.Fail);
        if (Neighbours.Instance.Find(request.Id) is { } neighbour)
        {
            var (home, id) = (player.Home, player.Id);
            home.ChatBots.OnMessage(id, neighbour, words, answer =>
                home.Find(id)?.Push(new Msg.CSNtfChat { Id = neighbour.Id, Content = answer }));
            return;
        }

        var other = player.Home.Store.Find<Account>(request.Id) ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        if (Relations.Ignores(other.Login, player.Id))
            return;
        var line = new Msg.CSNtfChat { Id = player.Id, Content = words };
        if (player.Home.Find(request.Id) is { } listener)
            listener.Push(line);
        else if (other.Unheard.Count < MaxUnread)
            other.Unheard.Add(line);
        else
            throw new Refusal(Msg.RESULT.NotFindPlayer);
    }

    /// <summary>Sends the messages that arrived while the player was offline.</summary>
    internal static void SendMissed(Player player)
    {
        foreach (var line in player.Account.Unheard)
            player.Push(line);
        player.Account.Unheard.Clear();
    }
}
