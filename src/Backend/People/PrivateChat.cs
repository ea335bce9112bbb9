namespace Skirmish.Backend;

/// <summary>Messages between two players. Neighbours answer after a while.</summary>
public static class PrivateChat
{
    private const int MaxUnread = 50;

    [RequestHandler(Msg.CSMsgID.ReqChat)]
    public static void Say(Player player, Msg.CSReqChat request)
    {
        var words = TextRules.Check(request.Content, Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (words == "")
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (Neighbours.Instance.Find(request.Id) is { } neighbour)
        {
            var (server, id) = (player.Server, player.Id);
            server.ChatBots.OnMessage(id, neighbour, words, answer =>
                server.Find(id)?.Push(new Msg.CSNtfChat { Id = neighbour.Id, Content = answer }));
            return;
        }

        var other = player.Server.Store.Find<Account>(request.Id) ?? throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);
        if (Relations.Ignores(other.Login, player.Id))
            return;
        var line = new Msg.CSNtfChat { Id = player.Id, Content = words };
        if (player.Server.Find(request.Id) is { } listener)
            listener.Push(line);
        else if (other.UnreadChats.Count < MaxUnread)
            other.UnreadChats.Add(line);
        else
            throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);
    }

    /// <summary>Sends the messages that arrived while the player was offline.</summary>
    internal static void SendMissed(Player player)
    {
        foreach (var line in player.Account.UnreadChats)
            player.Push(line);
        player.Account.UnreadChats.Clear();
    }
}
