namespace Skirmish.Backend;

/// <summary>Messages between two players. Neighbours answer after a while.</summary>
public static class PrivateChat
{
    private const int MaxUnread = 50;

    [RequestHandler(Msg.CSMsgID.ReqChat)]
    public static void Say(Player player, Msg.CSReqChat request)
    {
        var text = TextRules.Check(request.Content, Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (text == "")
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (Neighbours.Instance.Find(request.Id) is { } neighbour)
        {
            var (server, id) = (player.Server, player.Id);
            server.ChatBots.OnMessage(id, neighbour, text, answer =>
                server.Find(id)?.Push(new Msg.CSNtfChat { Id = neighbour.Id, Content = answer }));
            return;
        }

        var recipient = player.Server.Store.Find<Account>(request.Id) ?? throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);
        if (Relations.Ignores(recipient.Login, player.Id))
            return;
        var message = new Msg.CSNtfChat { Id = player.Id, Content = text };
        if (player.Server.Find(request.Id) is { } onlineRecipient)
            onlineRecipient.Push(message);
        else if (recipient.UnreadChats.Count < MaxUnread)
            recipient.UnreadChats.Add(message);
        else
            throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);
    }

    /// <summary>Sends the messages that arrived while the player was offline.</summary>
    internal static void SendMissed(Player player)
    {
        foreach (var message in player.Account.UnreadChats)
            player.Push(message);
        player.Account.UnreadChats.Clear();
    }
}
